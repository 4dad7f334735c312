/*
 * Lists the mail and handles it by id: remove and mark take several ids in one string, such as
 * "12,15", and extract a single one. The receiver of send is given by name.
 */
namespace com.zevazozadu.qv.services;

/// <summary>The mail box.</summary>
[Service]
public static partial class MailService
{
    public static partial Request<DataList> mine(); // items: MailDto
    [Deed] public static partial Request<GeneralResponse> send(string toName, string subject, string body);
    [Deed] public static partial Request<GeneralResponse> remove(string mailIdSet); // ids joined by ","
    public static partial Request<GeneralResponse> mark(string mailIdSet); // read
    [Deed] public static partial Request<GeneralResponse> extract(string mailId);
}
