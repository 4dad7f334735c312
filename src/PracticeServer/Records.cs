namespace PracticeServer;

static class Records
{
    /// <summary>A copy to change, all the way down.</summary>
    public static T Copy<T>(T record) where T : class =>
        (T)ProtobufUtilsNet.parseTypedMessageFrom(ProtobufUtilsNet.packIntoData(record)!)!;
}
