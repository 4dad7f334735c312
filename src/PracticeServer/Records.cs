namespace PracticeServer;

static class Records
{
    /// <summary>A copy to change, all the way down.</summary>
    public static T Copy<T>(T record) where T : class =>
        (T)ProtobufUtilsNet.parseTypedMessageFrom(ProtobufUtilsNet.packIntoData(record)!)!;

    /// <summary>Whether two records say the same.</summary>
    public static bool Same(object one, object other) => ProtobufUtilsNet.packIntoData(one).AsSpan().SequenceEqual(ProtobufUtilsNet.packIntoData(other));
}
