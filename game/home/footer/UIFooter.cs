using Gridora.Ui;

namespace Gridora.Home;

/// <summary>The bar at the bottom with a button for each main page. Their order also says from which side a page comes.</summary>
public sealed class UIFooter : UISharedObject
{
    /// <summary>From left to right.</summary>
    public List<UIFooterButtonBase> uiFooterButtonBaseList = [];

    /// <summary>A button was pressed: its number and its tag.</summary>
    public Action<int, string>? OnFooterButtonClick { get; set; }

    /// <summary>The number of the page's button, or -1.</summary>
    public int GetFooterIdxFromPage(UIPage page) => uiFooterButtonBaseList.FindIndex(button => button.IsThisPageYours(page));

    /// <summary>Lets all buttons answer, or none: while the tutorial holds the player on a page.</summary>
    public void SetInteraction(bool enable)
    {
        foreach (var button in uiFooterButtonBaseList)
            button.SetInteraction(enable, true);
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < uiFooterButtonBaseList.Count; i++)
            uiFooterButtonBaseList[i].Setup(this, i);
    }
}
