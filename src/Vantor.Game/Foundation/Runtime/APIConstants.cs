/*
 * Derives the service's addresses from the one configured base address and passes on the
 * configured key and vector. Nothing is kept here: each read goes through Configuration.Current.
 */
namespace Vantor.Foundation;

/// <summary>The statistics service: where it is, and how what is sent to it is protected.</summary>
public static class APIConstants
{
    public static string KEY => Configuration.Current.PassPhrase;
    public static string IV => Configuration.Current.InitializationVector;

    public static class EndPoints
    {
        public const string API_FOLDER_NAME = "api";

        public static string BackOffice => Configuration.Current.ServiceAddress;
        /// <summary>
        /// Splits at the first dot only, so host a.b.c gives a here and b.c below. An empty or
        /// relative address makes the Uri constructor throw.
        /// </summary>
        public static string DomainPrefix => new Uri(BackOffice).Host.Split('.', 2)[0];
        /// <summary>
        /// A host without a dot has no second part and gives an empty text.
        /// </summary>
        public static string BackOfficeDomainName => new Uri(BackOffice).Host.Split('.', 2).ElementAtOrDefault(1) ?? "";
        public static string APIPath => Url.Combine(BackOffice, API_FOLDER_NAME);
        public static string PostScore => Url.Combine(APIPath, "/mobile/stats/");
        public static string Verify => Url.Combine(APIPath, "/mobile/stats/verify.php");
        public static string GetScore => Url.Combine(APIPath, "/mobile/stats/");
        public static string GetVersion => Url.Combine(APIPath, "/mobile/version/");
    }
}
