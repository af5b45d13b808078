namespace Ravok.Rules;

/// <summary>Says what the numbers or names of a column stand for; on a row's class it speaks of the id. The content check follows it.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class)]
public abstract class ReferenceAttribute : Attribute
{
    /// <summary>The column may also hold 0, which names nothing.</summary>
    public bool Optional { get; set; }
}

/// <summary>Ids of the text table.</summary>
public sealed class TextIdAttribute : ReferenceAttribute;

/// <summary>
/// Ids of rows of one of these tables, or values that one of their columns has. On a yes-or-no column: yes needs a row with the same id.
/// </summary>
public sealed class RowIdAttribute(params Type[] tables) : ReferenceAttribute
{
    public Type[] Tables => tables;

    /// <summary>The column to look in.</summary>
    public string Column { get; set; } = nameof(TableDataBase.id);
}

/// <summary>A value of this enumeration, or several joined if it is a set of flags.</summary>
public sealed class EnumValueAttribute(Type type) : ReferenceAttribute
{
    public Type Type => type;
}

/// <summary>Something that the content has to hold: a sprite, a clip, a sound, an effect, a template. Empty names nothing.</summary>
public sealed class AssetNameAttribute(string kind) : ReferenceAttribute
{
    public string Kind => kind;

    /// <summary>For sprites: the atlas they stand in.</summary>
    public string Atlas { get; set; } = "";

    /// <summary>How the name is made from the column's value.</summary>
    public string Format { get; set; } = "{0}";
}
