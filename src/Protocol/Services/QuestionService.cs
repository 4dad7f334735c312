namespace com.zevazozadu.qv.services;

/// <summary>Questions and answers.</summary>
[Service]
public static partial class QuestionService
{
    public static partial GeneralRequest start(int typeId);
    public static partial GeneralRequest answer(int typeId, int questionId, int answer);
}
