using System.Numerics;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Home;

/// <summary>
/// The player's level and the way to the next one. Experience that arrives runs ahead as a paler fill; when the last of it is
/// there, the main fill follows. Beyond the end the bar fills up, the level rises, and the rest goes on from the start.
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

    ulong currentExp;
    ulong currentMaxExp;
    uint currentLevel = 1;
    float targetFillValue;
    bool lastQuantityReceivedForUpdate;

    /// <summary>The experience behind a change of the wallet: where it spans a new level, that of the old one was used up.</summary>
    public static int GetEarnedExpAmountFromWalletDeltaAmount(int delta)
    {
        var skill = PlayerData.UserSkill;
        return currentLevelValue == skill.Level ? delta : delta + (int)skill.OldMaxExperience;
    }

    public override void Setup(BaseData? data)
    {
        base.Setup(data);
        var skill = data is null ? new UserSkillData { Level = 1 } : PlayerData.UserSkill;
        Show(skill.Experience, data is null ? 0 : skill.MaxExperience, skill.Level);
    }

    /// <summary>Shows any player's level.</summary>
    public void Show(ulong experience, ulong maximum, uint level)
    {
        (currentExp, currentMaxExp, currentLevel) = (experience, maximum, level);
        targetFillValue = Math.Clamp(Share(), 0, 1);
        barScript.FillValue = barScript.UpdateFillValue = targetFillValue;
        ShowTexts();
    }

    /// <summary>Some experience has arrived; the last of a series lets the bar follow.</summary>
    public void AddQuantity(uint delta, bool isLast)
    {
        var skill = PlayerData.UserSkill;
        currentExp += delta;
        if (currentLevel == skill.Level)
            currentExp = Math.Min(currentExp, skill.Experience);
        targetFillValue = Share();
        lastQuantityReceivedForUpdate = isLast;
        ShowTexts();
    }

    /// <summary>Something in the inbox has taken experience away.</summary>
    public void OnExperienceLost(uint amount)
    {
        currentExp -= Math.Min(currentExp, amount);
        targetFillValue = Math.Clamp(Share(), 0, 1);
        ShowTexts();
    }

    void ICurrencyFeedbackReceiver.AddQuantity(uint delta, bool last, uint itemCount) => AddQuantity(delta, last);

    IReadOnlyList<Vector3> ICurrencyFeedbackReceiver.GetFeedbackReceiverPositions() => [barScript.Rect.World];

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Managers.Get<CurrencyFeedbackManager>()?.AddReceiver(CurrencyType.Exp, this);
    }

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
        LevelTxt.GenericTextReplacement(Math.Clamp(currentLevel, 1, 9999).ToString(System.Globalization.CultureInfo.CurrentCulture));
    }

    static string Shorten(ulong value) => GrammaticalUtils.ConvertToThousandsShortenFormula(value, 10, value > 999_999, false);
}
