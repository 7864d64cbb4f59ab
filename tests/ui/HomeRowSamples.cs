using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Tests.Ui;

/// <summary>A home page in the middle of a match day.</summary>
static class HomeRowSamples
{
    sealed class Training : ListItemData;

    sealed class Live : ListItemData;

    sealed class Later(string day, string when) : ListItemData
    {
        public string Day { get; } = day;

        public string When { get; } = when;
    }

    sealed class TrainingRow : UIBaseItem
    {
        public TrainingCard card = null!;

        public override void Setup(IListItemData item, int index)
        {
            card.title.Text = "Training camp";
            card.stadium.Text = "Stadium 3";
            card.bonus.Text = "2x experience";
            card.place.Text = "2";
            card.note.Text = "You are 2nd, 340 yd behind";
        }
    }

    sealed class MatchRow : UIBaseItem
    {
        public MatchCard card = null!;

        public override void Setup(IListItemData item, int index)
        {
            var later = item as Later;
            card.title.Text = "Division III";
            card.day.Text = later?.Day ?? "Day 7";
            card.ownCrest.Sprite = new Crest(CrestPattern.Chevron, SKColor.Parse("#14A3C7"), Palette.Chalk, "H");
            card.ownName.Text = "Saltmarsh Herons";
            card.otherName.Text = later is null ? "Quarry Anvils" : "Lantern Otters";
            card.otherCrest.Sprite = later is null
                ? new Crest(CrestPattern.Quarters, SKColor.Parse("#7A2E24"), SKColor.Parse("#FFB23E"), "A")
                : new Crest(CrestPattern.Stripes, SKColor.Parse("#E79A1E"), SKColor.Parse("#3A2410"), "O");
            if (later is null)
                card.ShowScore(17, 10);
            else
                card.ShowHour("20:30");
            card.share?.Sprite = new ShareBar(0.5454f) { Parts = 11 };
            card.when?.Text = later?.When ?? "";
            card.note?.Text = later is null ? "left to gain yards" : "9 teammates are in";
            card.play?.Text = "Play 8 of 11";
            card.clock?.Text = "03:42";
            for (var i = 0; i < card.players.Count; i++)
                card.players[i].Sprite = Avatar.For($"mate {i}");
        }
    }

    public static void Fill()
    {
        var home = UIManager.Instance!.Get<UIMainPage>()!;
        home.osa.Rows<Training>(ListParts.Row<TrainingRow>("Training", TrainingCard.Height, (row, item) => item.card = TrainingCard.Build(row)))
            .Rows<Live>(ListParts.Row<MatchRow>("Live", MatchCard.LiveHeight, (row, item) => item.card = MatchCard.Live(row)))
            .Rows<Later>(ListParts.Row<MatchRow>("Later", MatchCard.Height, (row, item) => item.card = MatchCard.Still(row)));
        HomeRows.Fill(HomePlace.CurrentTraining, () => [new Training()]);
        HomeRows.Fill(HomePlace.ComingMatches, () => [new Live(), new Later("Day 8", "Tomorrow"), new Later("Day 9", "Thursday")]);
        var season = home.seasonPassBanner.Get<SeasonPassCard>() ?? SeasonPassCard.Build(home.seasonPassBanner);
        season.season.Text = "Season 7";
        season.timeLeft.Text = "12d 6h";
        season.title.Text = "Harvest lights";
        season.points.Text = "2,200";
        season.nextPoints.Text = "/ 2,450";
        season.bar.FillValue = 0.9f;
        season.prizeAmount.Text = "+60";
        home.ShowSeason(true);
        UIWrapper.Footer!.uiFooterButtonBaseList[3].SetBadge(4);
        UIWrapper.Footer!.uiFooterButtonBaseList[4].SetBadge(2);
    }
}
