using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json;

namespace Realm.Practice.Features;

/// <summary>
/// The publisher's own accounts, for the overseas edition: seven signed actions. Passwords are kept only as salted hashes. An account that
/// was made for a device can be given a name later, and stays the same.
/// </summary>
public sealed class AccountService : PracticeFeature
{
    /// <summary>Signs the requests; clients have the same.</summary>
    public const string Secret = "practiceland";

    /// <summary>What the service answers. The client has a text for each.</summary>
    public enum Answer
    {
        Done = 0, NothingReceived = 1, FieldsMissing = 2, WrongSignature = 3, NoDevice = 4, BadName = 6, BadPassword = 7, NameTaken = 8, UnknownName = 9,
        WrongPassword = 12, UnknownDevice = 13, NoServer = 14, UnknownAccount = 15, NoRoleName = 17, WrongOldPassword = 19,
    }

    const int FirstId = 10001, Rounds = 100_000, HashLength = 32;

    sealed class Account
    {
        public int Id { get; set; }
        public string Name { get; set; } = "";
        public string Salt { get; set; } = "";
        public string Hash { get; set; } = "";
        public string Device { get; set; } = "";

        public bool HasPassword(string password) =>
            Hash.Length > 0 && CryptographicOperations.FixedTimeEquals(Convert.FromHexString(Hash), Digest(password, Convert.FromHexString(Salt)));

        public void SetPassword(string password)
        {
            var salt = RandomNumberGenerator.GetBytes(16);
            (Salt, Hash) = (Convert.ToHexString(salt), Convert.ToHexString(Digest(password, salt)));
        }

        static byte[] Digest(string password, byte[] salt) => Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA256, HashLength);
    }

    sealed class Accounts
    {
        public List<Account> All { get; set; } = [];
    }

    /// <summary>The fields of a request. One that is missing is empty.</summary>
    sealed record Fields(JsonElement Json)
    {
        public string this[string name] => Json.TryGetProperty(name, out var value) ? value.ToString() : "";
    }

    int failures;

    List<Account> Known => World.State<Accounts>().All;

    protected internal override bool NeedsRules => false;

    protected override void Register()
    {
        World.Site.Page("/api.php", request =>
        {
            var (answer, id) = (Answer.NothingReceived, 0);
            World.Step("An account", () => (answer, id) = Take(request["a"], request["json"]));
            return PageAnswer.Text(JsonSerializer.Serialize(new { code = (int)answer, id }), "application/json");
        });
        World.Console.Add("login fail", "lets the account service turn away the next player", _ =>
        {
            failures++;
            return "The next login will be refused.";
        });
    }

    (Answer, int) Take(string action, string json)
    {
        if (json.Length == 0) return (Answer.NothingReceived, 0);
        try
        {
            using var read = JsonDocument.Parse(json);
            if (read.RootElement.ValueKind != JsonValueKind.Object) return (Answer.NothingReceived, 0);
            var fields = new Fields(read.RootElement);
            string signedName = action is "login" or "register" or "bindUser" ? fields["uName"] : "";
            if (fields["key"] != Signature.Of(signedName + fields["timeStamp"] + Secret + action)) return (Answer.WrongSignature, 0);
            return action switch
            {
                "login" => Login(fields),
                "quickRegister" => ForDevice(fields["IMEI"]),
                "register" => Name(null, fields),
                "bindUser" => Find(fields) is { } account ? Name(account, fields) : (Answer.UnknownAccount, 0),
                "changePwd" => Change(fields),
                "chooseServer" => (fields["serverID"].Length == 0 ? Answer.NoServer : Answer.Done, 0),
                "createRole" => (fields["roleName"].Length == 0 ? Answer.NoRoleName : Answer.Done, 0),
                _ => (Answer.NothingReceived, 0),
            };
        }
        catch (JsonException)
        {
            return (Answer.NothingReceived, 0);
        }
    }

    Account? Find(Fields fields) => Known.Find(account => account.Id.ToString(CultureInfo.InvariantCulture) == fields["uid"]);
    Account? Called(string name) => Known.Find(account => string.Equals(account.Name, name, StringComparison.OrdinalIgnoreCase) && name.Length > 0);

    (Answer, int) Login(Fields fields)
    {
        if (failures > 0)
        {
            failures--;
            return (Answer.WrongPassword, 0);
        }
        if (fields["uName"].Length == 0 || fields["uPwd"].Length == 0) return (Answer.FieldsMissing, 0);
        return Called(fields["uName"]) is not { } account ? (Answer.UnknownName, 0)
            : account.HasPassword(fields["uPwd"]) ? (Answer.Done, account.Id) : (Answer.WrongPassword, 0);
    }

    /// <summary>A device has one account without a name; once it has one, the next is new.</summary>
    (Answer, int) ForDevice(string device)
    {
        if (device.Length == 0) return (Answer.NoDevice, 0);
        var account = Known.Find(one => one.Device == device && one.Name.Length == 0) ?? Add();
        account.Device = device;
        return (Answer.Done, account.Id);
    }

    Account Add()
    {
        var account = new Account { Id = FirstId + Known.Count };
        Known.Add(account);
        return account;
    }

    (Answer, int) Name(Account? account, Fields fields)
    {
        string name = fields["uName"], password = fields["uPwd"];
        if (!IsName(name)) return (Answer.BadName, 0);
        if (!IsPassword(password)) return (Answer.BadPassword, 0);
        if (Called(name) != null) return (Answer.NameTaken, 0);
        // Only an account without a name can be given one: nobody takes over another's by its number.
        if (account is { Name.Length: > 0 }) return (Answer.UnknownDevice, 0);
        account ??= Add();
        account.Name = name;
        account.SetPassword(password);
        return (Answer.Done, account.Id);
    }

    (Answer, int) Change(Fields fields)
    {
        if (Find(fields) is not { } account) return (Answer.UnknownAccount, 0);
        if (!account.HasPassword(fields["uOldPwd"])) return (Answer.WrongOldPassword, 0);
        if (!IsPassword(fields["uNewPwd"])) return (Answer.BadPassword, 0);
        account.SetPassword(fields["uNewPwd"]);
        return (Answer.Done, account.Id);
    }

    static bool IsName(string name) => name.Length is >= 2 and <= 20 && name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter == '_');
    static bool IsPassword(string password) => password.Length is >= 5 and <= 20 && password.All(letter => letter is > ' ' and < (char)127);
}
