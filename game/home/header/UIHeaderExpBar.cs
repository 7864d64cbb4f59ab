using System.Numerics;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Notifications;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Home;

/// <summary>
/// Shows the player's level and progress to the next one. Incoming experience first advances a paler fill; the main fill follows once
/// the last of it has arrived. On overflow the bar fills, the level rises, and the remainder starts from zero.
/// </summary>
public sealed class UIHeaderExpBar : UIModule, ICurrencyFeedbackReceiver
{
    const float FillSpeed = 5;
    const float FinishUpdateThreshold = 0.03f;

    static uint currentLevelValue;

    static UIHeaderExpBar() => Statics.OnReset(() => currentLevelValue = 0);

    public BarSetupper barScript = null!;
    public LocalizedRichText AmountTxt = null!;
    public LocalizedRichText LevelTxt = null!;

    /// <summary>Plays its clip whenever experience arrives.</summary>
    public ClipPlayer? animation;

    /// <summary>Whether flying experience icons land on this bar. Only the header's bar sets it.</summary>
    public bool isFeedbackReceiver;

    ulong currentExp;
    ulong currentMaxExp;
    uint currentLevel = 1;
    float targetFillValue;
    bool lastQuantityReceivedForUpdate;

    /// <summary>
    /// Converts a wallet delta to earned experience. After a level-up, adds back the experience that the old level consumed.
    /// </summary>
    public static int GetEarnedExpAmountFromWalletDeltaAmount(int delta)
    {
        var skill = PlayerData.UserSkill;
        return currentLevelValue == skill.Level ? delta : delta + (int)skill.OldMaxExperience;
    }

    public override void Setup(BaseData? data)
    {
        base.Setup(data);
        if (data is null)
        {
            Show(0, 0, 1);
            return;
        }

        var skill = PlayerData.UserSkill;
        if (data is OtherUserInfoData other)
            Show(other.Xp, other.XpLevelUp, other.Level);
        else
            Show(skill.Experience, skill.MaxExperience, skill.Level);
        if (isFeedbackReceiver)
            Managers.Get<CurrencyFeedbackManager>()?.AddReceiver(CurrencyType.Exp, this);
    }

    /// <summary>Shows the given values, which need not be the local player's.</summary>
    public void Show(ulong experience, ulong maximum, uint level)
    {
        (currentExp, currentMaxExp, currentLevel) = (experience, maximum, level);
        targetFillValue = Math.Clamp(Share(), 0, 1);
        barScript.FillValue = barScript.UpdateFillValue = targetFillValue;
        ShowTexts();
    }

    /// <summary>Adds incoming experience. The main fill follows after the last amount of a series.</summary>
    public void AddQuantity(uint delta, bool isLast)
    {
        var skill = PlayerData.UserSkill;
        currentExp += delta;
        if (currentLevel == skill.Level)
            currentExp = Math.Min(currentExp, skill.Experience);
        animation?.Stop();
        animation?.Play();
        targetFillValue = Share();
        lastQuantityReceivedForUpdate = isLast;
        ShowTexts();
    }

    /// <summary>Fills the bar if it shows a level that the player has left. Returns whether it does.</summary>
    public bool CompleteShownLevel()
    {
        var skill = PlayerData.UserSkill;
        if (currentLevel >= skill.Level || currentMaxExp == 0)
            return false;
        (currentExp, lastQuantityReceivedForUpdate) = (currentMaxExp + skill.Experience, true);
        targetFillValue = Share();
        ShowTexts();
        return true;
    }

    /// <summary>Subtracts experience that was lost through an inbox item.</summary>
    public void OnExperienceLost(uint amount)
    {
        currentExp -= Math.Min(currentExp, amount);
        targetFillValue = Math.Clamp(Share(), 0, 1);
        ShowTexts();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (isFeedbackReceiver && Managers.Get<GR_NotificationsManager>() is { } inbox)
            SubscribeUntilDisabled(() => inbox.OnExperienceLost += OnExperienceLost, () => inbox.OnExperienceLost -= OnExperienceLost);
    }

    void ICurrencyFeedbackReceiver.AddQuantity(uint delta, bool last, uint itemCount) => AddQuantity(delta, last);

    IReadOnlyList<Vector3> ICurrencyFeedbackReceiver.GetFeedbackReceiverPositions() => [barScript.Rect.World];

    protected override void OnUpdate()
    {
        var main = barScript.FillValue;
        var leading = float.Lerp(barScript.UpdateFillValue, targetFillValue, Math.Min(1, Time.Delta * FillSpeed));
        if (targetFillValue - 0.01f < main)
            main = targetFillValue;
        if (targetFillValue - 0.01f < leading)
            leading = targetFillValue;
        if (leading >= 1 && targetFillValue >= 1)
        {
            if (main >= 1)
            {
                CompleteLevel();
                return;
            }

            main = float.Lerp(main, targetFillValue, Math.Min(1, Time.Delta * FillSpeed));
        }
        else if (lastQuantityReceivedForUpdate && leading > targetFillValue - FinishUpdateThreshold)
            main = float.Lerp(main, targetFillValue, Math.Min(1, Time.Delta * 3));

        if (main != barScript.FillValue)
            barScript.FillValue = main;
        if (leading != barScript.UpdateFillValue)
            barScript.UpdateFillValue = leading;
    }

    void CompleteLevel()
    {
        var leftover = (uint)(currentExp - Math.Min(currentExp, currentMaxExp));
        var skill = PlayerData.UserSkill;
        (currentExp, currentMaxExp, currentLevel) = (0, skill.MaxExperience, skill.Level);
        barScript.FillValue = barScript.UpdateFillValue = 0;
        currentLevelValue = currentLevel;
        UIHeaderAnimationEvent.OnBarFilled?.Invoke();
        AddQuantity(leftover, lastQuantityReceivedForUpdate);
    }

    float Share() => currentMaxExp == 0 ? 0 : (float)currentExp / currentMaxExp;

    void ShowTexts()
    {
        AmountTxt.Text = $"{Shorten(Math.Min(currentExp, currentMaxExp))}/{Shorten(currentMaxExp)}";
        LevelTxt.SetLocalizationId("header_level");
        LevelTxt.GenericTextReplacement(Math.Clamp(currentLevel, 1, 9999).ToString(System.Globalization.CultureInfo.CurrentCulture));
    }

    static string Shorten(ulong value) => GrammaticalUtils.ConvertToThousandsShortenFormula(value, 10, value > 999_999, false);
}
