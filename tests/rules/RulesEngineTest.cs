/*
 * Covers the path of a rule row from JSON cell to executed action: evaluating conditions, refusing
 * malformed cells, filtering rows in RuledActionsReader and running them through GR_RuledActions.
 * Single rules are built with the RuleRows helpers, while tests of whole rows pass a sheet to
 * OnConfigFileParsed. Other tests cover group assignment, the shipped configuration and the stored
 * pack records.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Rules;
using Gridora.Tests.Core;
using static Gridora.Tests.Rules.RuleRows;

namespace Gridora.Tests.Rules;

public sealed class RulesEngineTest : CoreTest
{
    /// <summary>
    /// The level is 0 before a session, which decides the UserLevel cases: -1 excluded to 0
    /// included holds, while 0 excluded fails at either end. An empty And is true and an empty Or
    /// is false, so a missing operand does not change the result. The flag 'included' may be a
    /// boolean or the text 'TRUE', and a parameterless rule accepts null or empty text in place of
    /// {}.
    /// </summary>
    [Theory]
    [InlineData("{'And':{}}", true)]
    [InlineData("{'Or':{}}", false)]
    [InlineData("{'And':{'PassRule':null,'FailRule':''}}", false)]
    [InlineData("{'Or':{'FailRule':{},'Not':{'FailRule':{}}}}", true)]
    [InlineData("{'UserLevel':{'value':0}}", true)]
    [InlineData("{'UserLevel':{'value':1}}", false)]
    [InlineData("{'UserLevel':{'range':{'inferior':{'value':0,'included':'TRUE'}}}}", true)]
    [InlineData("{'UserLevel':{'range':{'inferior':{'value':0,'included':false}}}}", false)]
    [InlineData("{'UserLevel':{'range':{'superior':{'value':0,'included':false}}}}", false)]
    [InlineData("{'UserLevel':{'range':{'inferior':{'value':-1,'included':false},'superior':{'value':0,'included':true}}}}", true)]
    [InlineData("{'UserLevel':{'range':{'inferior':{'value':1,'included':true},'superior':{'value':-1,'included':true}}}}", false)]
    [InlineData("{'LastPurchasedProductIsContainedInto':{'value':['']}}", false)]
    [InlineData("{'MyTeamIsWinningCurrentMatch':{}}", false)]
    public void Rules_before_the_first_session(string rule, bool expected) => Assert.Equal(expected, Holds(rule));

    /// <summary>
    /// Throws demands exactly FormatException, and the reason need only be part of its message. An
    /// action cell may be a comma-separated text of names, so the trailing comma in
    /// 'ResetMidSeasonPacksData,' leaves an empty name, which explains the two spaces in "Class
    /// not found".
    /// </summary>
    [Theory]
    [InlineData("{'PassRule':{},'FailRule':{}}", "[]", "Expected one value")]
    [InlineData("'PassRule'", "[]", "Expected one value")]
    [InlineData("{'System.Object':{}}", "[]", "Class System.Object not found")]
    [InlineData("{'PassRule':{'value':1}}", "[]", "rule without parameters")]
    [InlineData("{'Not':{}}", "[]", "Expected only one value")]
    [InlineData("{'UserLevel':{'value':5.0}}", "[]", "wrong type")]
    [InlineData("{'UserLevel':{'level':5}}", "[]", "Unexpected key:level")]
    [InlineData("{'UserLevel':{'range':{}}}", "[]", "at least one key")]
    [InlineData("{'UserLevel':{'range':{'inferior':{'value':1}}}}", "[]", "Expected key 'included'")]
    [InlineData("{'UserLevel':{'range':{'inferior':{'value':1,'included':1}}}}", "[]", "Boolean")]
    [InlineData("{'LastPurchasedProduct':{'id':'a'}}", "[]", "Expected Key 'value'")]
    [InlineData("{'LastPurchasedProductIsContainedInto':{'value':['a',1]}}", "[]", "wrong type")]
    [InlineData("{'AbTestedRule':{'TestName':'t','Groups':{},'More':1}}", "[]", "Expected only 'TestName'")]
    [InlineData("{'PassRule':{}}", "'ResetMidSeasonPacksData,'", "Class  not found")]
    [InlineData("{'PassRule':{}}", "'TestAction'", "Expected one value")]
    [InlineData("{'PassRule':{}}", "{'ResetMidSeasonPacksData':{'value':1}}", "RuleAction without parameters")]
    [InlineData("{'PassRule':{}}", "7", "Parsing error")]
    public void A_malformed_cell_is_refused_with_the_reason(string rule, string action, string reason) =>
        Assert.Contains(reason, Assert.Throws<FormatException>(() => Build(rule, action)).Message);

    [Fact]
    public void The_reader_keeps_the_well_formed_rows_of_this_version()
    {
        var reader = new RuledActionsReader();
        // The action cell names two actions in one text, hence the count of 2 expected for each
        // kept row.
        const string cells = "'rule':{'PassRule':{}},'ruleAction':'ResetMidSeasonPacksData, ResetSuperBallPacksData'";
        reader.OnConfigFileParsed(Sheet(
            $"{{'eventName':'exact','minClientVersion':1,'maxClientVersion':1,{cells}}}",
            $"{{'eventName':'too old','maxClientVersion':0,{cells}}}",
            $"{{'eventName':'too new','minClientVersion':2,{cells}}}",
            $"{{'eventName':' ',{cells}}}",
            $"{{'eventName':'bad suppression','suppressionRule':'FailRule',{cells}}}",
            $"{{'eventName':'last','isEnabled':true,{cells}}}"));
        // The client counts as version 1 here: 1 to 1 includes it, a maximum of 0 or a minimum of
        // 2 does not, and a row without limits passes. The blank event name and the malformed
        // suppression rule cost just their own rows, as the last row is still read. A row without
        // 'isEnabled' is kept but disabled.
        Assert.Equal([("exact", false, 2), ("last", true, 2)], reader.Definitions.Select(row => (row.EventName, row.IsEnabled, row.RuleActions.Count)));
    }

    [Fact]
    public void Rows_run_in_order_and_a_failing_one_ends_only_its_event()
    {
        // Each row marks a different pack as bought, so the set of bought packs tells afterwards
        // which rows ran.
        static string Row(string rule, string pack, string more = "'isEnabled':true") =>
            $"{{'eventName':'test_event','rule':{{'{rule}':{{}}}},'ruleAction':{{'SetSuperBallPacksBought':{{'value':'{pack}'}}}},{more}}}";

        // Parsed before the manager exists. There is no slots manager, so asking for the cost of a spin throws.
        ConfigurationManager.Handler<RuledActionsReader>().OnConfigFileParsed(Sheet(
            "{'eventName':'test_event','isEnabled':true,'rule':{'PassRule':{}},'ruleAction':{'InitializeSuperBallPacks':{'value':9}}}",
            Row("IsSuperBallPacksExpired", "Pro"),
            Row("PassRule", "Elite", "'isEnabled':false"),
            Row("PassRule", "Legends", "'isEnabled':true,'suppressionRule':{'PassRule':{}}"),
            Row("CanAffordCurrentAttackCost", "Supreme"),
            Row("PassRule", "Overlord")));
        var rules = Make<GR_RuledActions>();
        rules.OnTestEvent();
        // The exception from the Supreme row is reported as an error that names the event and does
        // not leave OnTestEvent.
        ExpectError("test_event");
        // Pro comes from the second row, whose rule looks at the packs the first row has just
        // initialised. Elite is disabled, Legends is suppressed, Supreme throws while its rule is
        // checked, and Overlord comes after the failure and is not reached.
        Assert.Equal([PromoPacksOfferProductType.Pro], Enum.GetValues<PromoPacksOfferProductType>().Where(rules.SuperBallPacksPersistence.IsProductBought));
    }

    /// <summary>
    /// A player in a group that the rule does not list fails the rule instead of falling back to
    /// 'default', which would have passed.
    /// </summary>
    [Theory]
    [InlineData(null, true)]
    [InlineData("listed", false)]
    [InlineData("unlisted", false)]
    public void Only_an_unassigned_player_gets_the_default_group(string? group, bool expected)
    {
        var tests = Make<ConfigurationManager>().ConfigurationAbTests;
        if (group is not null)
            tests.Add("t", group);
        Assert.Equal(expected, Holds("{'AbTestedRule':{'TestName':'t','Groups':{'default':{'PassRule':{}},'listed':{'FailRule':{}}}}}"));
    }

    [Fact]
    public void Every_shipped_row_builds()
    {
        var parser = SpreadsheetFileParser.Read(File.ReadAllText(Path.Combine(Files.Shipped, "configuration", "configuration.json")), new())!;
        var reader = new RuledActionsReader();
        reader.OnConfigFileParsed(parser);
        // The reader drops bad rows without throwing, so the event names are compared in order. A
        // shipped row that is malformed or limited to other client versions would be missing on
        // the right.
        Assert.Equal(parser.GetEntries(RuledActionsReader.Sheet).Select(row => row.GetString("eventName")), reader.Definitions.Select(row => row.EventName));
    }

    /// <summary>
    /// The first record has an unknown key, a null product and its keys in another order, yet type
    /// 7 is still read as the bought Heroic pack. The second breaks off in the middle of a key and
    /// must count as no record, without an exception.
    /// </summary>
    [Theory]
    [InlineData("""{"More":1,"OfferProducts":[null,{"Purchased":true,"Type":7}],"OfferActivated":true}""", true)]
    [InlineData("""{"OfferActivated":true,"OfferProducts":[{"Ty""", false)]
    public void A_stored_pack_record_is_read_leniently(string json, bool isValid)
    {
        PlayerPrefWrapper.Initialize();
        // Also waits for the load.
        PlayerPrefWrapper.Shutdown();
        // Stored before GR_RuledActions is made, so that the manager finds the record when it
        // reads its data.
        PlayerPrefWrapper.SaveSharedString("ppk_mid_season_packs_data", json);
        var rules = Make<GR_RuledActions>();
        Assert.Equal((isValid, isValid), (rules.AreThereActivePromoPacks(), rules.MidSeasonPacksPersistence.IsProductBought(PromoPacksOfferProductType.Heroic)));
        PlayerPrefWrapper.Shutdown();
    }
}
