namespace Vantor.Engine;

/// <summary>Keeps a public field out of the record's JSON form.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotStoredAttribute : Attribute;

/// <summary>Puts a private field into the record's JSON form.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StoredAttribute : Attribute;

/// <summary>A record whose stored fields mirror something that can't be stored itself, such as a map.</summary>
public interface IStoredHooks
{
    /// <summary>Fills the stored fields; called before each writing.</summary>
    void BeforeWrite() { }

    /// <summary>Takes over what the stored fields hold; called after each reading.</summary>
    void AfterRead() { }
}
