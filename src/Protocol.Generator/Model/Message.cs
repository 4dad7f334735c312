namespace Protocol.Generator.Model;

/// <summary>A declared message: a record of the game, or one of the few messages without a record behind it.</summary>
/// <param name="Class">The declared class, written out in full.</param>
/// <param name="BaseField">The number of the field with the inherited part; 0 for none.</param>
/// <param name="IsRecord">Whether a message of its own has to be generated.</param>
/// <param name="HasRoutines">Whether the class writes and reads itself.</param>
/// <param name="HasId">Whether a static table can find it by its id.</param>
sealed record Message(
    int Id, string Name, string Namespace, string Class, string? Base, int BaseField,
    EquatableArray<Field> Fields, EquatableArray<Row> Rows, EquatableArray<string> Enums,
    bool IsRecord, bool HasRoutines, bool HasId);

/// <param name="Type">The type of the value, or of a list's elements, written out in full.</param>
/// <param name="Message">The simple name of a nested message.</param>
sealed record Field(int Number, string Name, Kind Kind, bool IsList, string Type, string Message);

enum Kind
{
    Int32,
    Int64,
    Bool,
    Float,
    Double,
    String,
    Message,
    Typed,
    IntMap,
    Other,
}

/// <param name="Table">The class whose static table holds the row.</param>
sealed record Row(string Name, string Type, string IdField, string Table);
