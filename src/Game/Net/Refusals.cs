namespace Game.Net;

/// <summary>Why a request has failed, for the player's eyes.</summary>
public static class Refusals
{
    extension(ErrorResponse error)
    {
        /// <summary>In his language. A server may refuse without a word, and his button would seem dead.</summary>
        public string Reason => string.IsNullOrEmpty(error.message) ? I18nMessagesManager.gettext("网络请求失败") : error.message;
    }

    extension(TipManager)
    {
        /// <summary>Tells why a request has failed.</summary>
        public static void ShowError(ErrorResponse error) => TipManager.AddRedTip(error.Reason);
    }
}
