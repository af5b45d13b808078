namespace Ravok.Rules;

/// <summary>The column holds ids of the text table.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TextIdAttribute : Attribute;

/// <summary>The column holds ids of rows of one of these tables, or values that one of their columns has.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RowIdAttribute(params Type[] tables) : Attribute
{
    public Type[] Tables => tables;

    /// <summary>The column to look in; the row's id unless set.</summary>
    public string Column { get; set; } = nameof(TableDataBase.id);
}

/// <summary>The column holds a value of this enumeration, or several joined if that one is a set of flags.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumValueAttribute(Type type) : Attribute
{
    public Type Type => type;
}

/// <summary>The column names something that the content has to hold: a sprite, a clip, a sound, an effect, a template.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AssetNameAttribute(string kind) : Attribute
{
    public string Kind => kind;

    /// <summary>For sprites: the atlas they stand in.</summary>
    public string Atlas { get; set; } = "";
}
