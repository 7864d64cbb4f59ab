/*
 * Formats the target's text once on creation, then again on each change event until destroyed.
 * Format finds runs of digits and FormatNumber picks the notation from formatType; the text around
 * the digits is kept.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

public enum TextFormatType { None, SeparatedString, ThousandsShortenFormula, ThousandsShortenFormulaDecimalFormatting, RomanFormula }

/// <summary>Reformats every number in a text whenever the text is set.</summary>
public sealed partial class UIDigitsFormatter : Component
{
    const int ShortFromThousands = 10;

    public TextFormatType formatType;
    public LocalizedRichText? target;

    protected override void OnCreated()
    {
        if (target is null)
            return;
        // The text may have been set before the subscription, so it is formatted here directly.
        Format();
        target.OnTextChanged += Format;
    }

    protected override void OnDestroyed() => target?.OnTextChanged -= Format;

    // Replaces each regex match in place; a plain string replace of 100 would also alter 1000.
    void Format()
    {
        var text = target!.GetTMP();
        // A run too large for an int, such as 3000000000, fails to parse and is kept unchanged.
        if (formatType != TextFormatType.None)
            text.Content = Numbers().Replace(text.Content, digits =>
                int.TryParse(digits.Value, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
                    ? FormatNumber(number)
                    : digits.Value);
    }

    /// <summary>
    /// None is filtered out by Format, so the last case serves
    /// ThousandsShortenFormulaDecimalFormatting.
    /// </summary>
    string FormatNumber(int number) => formatType switch
    {
        TextFormatType.SeparatedString => GrammaticalUtils.ConvertToSeparatedString(number),
        TextFormatType.RomanFormula => GrammaticalUtils.ConvertToRomanFormula(number),
        TextFormatType.ThousandsShortenFormula => GrammaticalUtils.ConvertToThousandsShortenFormula(number, ShortFromThousands, decimalFormatting: true),
        _ => GrammaticalUtils.ConvertToCompactString(number),
    };

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Numbers();
}
