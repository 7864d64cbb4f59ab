/*
 * Keeps the well's outline in step with two states, the error flag and the input's focus. Both the
 * HasError setter and the input's edit events lead to ShowOutline, which works out the outline
 * afresh.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

/// <summary>An input field in a well that is outlined while it has the focus or an error.</summary>
public sealed class UIFormField : Component
{
    public Image well = null!;
    public InputField input = null!;

    [Names(NamesAttribute.Text)]
    public string placeholderId = "";

    public string Text { get => input.Text; set => input.Text = value; }

    public bool HasError
    {
        get;
        set
        {
            // Stored first, because ShowOutline reads it.
            field = value;
            ShowOutline();
        }
    }

    protected override void OnCreated()
    {
        input.EditBegun.Add(ShowOutline);
        input.EditEnded.Add(ShowOutline);
    }

    protected override void OnEnabled() => input.Placeholder = Managers.Get<LocalizationManager>()?.GetLocalizedText(placeholderId) ?? "";

    void ShowOutline()
    {
        // An error takes precedence over focus: a field being edited with an error is red, not
        // yellow.
        if (well.Sprite?.Picture is Well look)
            well.Sprite = look with { Outline = HasError ? new(5, Palette.Red.Light) : input.IsEditing ? new(5, Palette.Yellow.Light) : default };
    }
}
