namespace com.zevazozadu.qv.services;

/// <summary>The mail box.</summary>
[Service]
public static partial class MailService
{
    public static partial GeneralRequest mine();
    public static partial GeneralRequest send(string toName, string subject, string body);
    public static partial GeneralRequest remove(string mailIdSet); // ids joined by ","
    public static partial GeneralRequest mark(string mailIdSet); // read
    public static partial GeneralRequest extract(string mailId);
}
