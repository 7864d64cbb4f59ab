namespace Gridora.Rules;

/// <summary>Every action that the column "ruleAction" may name.</summary>
public static class ActionCatalogue
{
    static ActionCatalogue()
    {
        Add<string>("TestAction", _ => { });
        AddPackFamily("EarlySeason", () => GR_RuledActions.Instance?.EarlySeasonPacksPersistence);
        AddPackFamily("MidSeason", () => GR_RuledActions.Instance?.MidSeasonPacksPersistence);
        AddPackFamily("SuperBall", () => GR_RuledActions.Instance?.SuperBallPacksPersistence);
        Add("ResetMidSeasonPacksData", () => GR_RuledActions.Instance?.MidSeasonPacksPersistence.ClearData());
        Add("ResetSuperBallPacksData", () => GR_RuledActions.Instance?.SuperBallPacksPersistence.ClearData());
        AddFinalsDeal();
    }

    public static NotAbstractTypesFactory<RuleAction> Actions { get; } = new();

    static FinalsSpecialDealPersistence? Deal => GR_RuledActions.Instance?.FinalsSpecialDealPersistence;

    static void AddPackFamily(string family, Func<PromoPacksPersistence?> store)
    {
        Add<long>($"Initialize{family}Packs", lastMatchDay => store()?.InitializeData((int)lastMatchDay));
        Add<string>($"Set{family}PacksBought", name =>
        {
            if (Enum.TryParse(name, out PromoPacksOfferProductType type))
                store()?.SetProductAsBought(type);
        });
    }

    static void AddFinalsDeal()
    {
        Add("InitializeFinalsSpecialDealData", () => Deal?.InitializeData());
        Add("SetFinalsSpecialDealBought", () => Deal?.SetPromoAsBought());
        Add("SaveCurrentMatchIdForFinalsSpecialDeal", FinalsSpecialDealPersistence.SaveCurrentMatchId);
    }

    static void Add(string className, Action execute) => Actions.Add(className, () => new NoParametersRuleAction(execute));

    static void Add<T>(string className, Action<T> execute) => Actions.Add(className, () => new OneParameterNamedValueActionRule<T>(execute));
}
