namespace Ravok.Engine;

/// <summary>
/// Marks what a template file fills: a field, or all public fields of a class (views). Only marked fields are bound by name and
/// copied by a clone; everything else is run-time state and starts at its default in each copy. In a marked class, fields that hold plain
/// objects count only if their type is marked too: a view may well have its model in a public field.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class | AttributeTargets.Property)]
public sealed class AuthoredAttribute : Attribute;
