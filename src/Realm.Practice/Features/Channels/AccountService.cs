/*
 * Runs a small sign-in service that answers with JSON of a code and an account number. A request
 * to /api.php goes through InStep to Take, which parses it, checks its signature and hands it to
 * the method for its action. What needs a password hash is split: checks in a world step, the hash
 * beside the world, then another step for the result. Other requests may change the accounts
 * between those steps, so Name and Change look theirs up again before they write. The accounts
 * live in the world's state, under Accounts.
 */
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
        /// <summary>
        /// Reply sends these numbers as the code, so renumbering a value gives the client another
        /// text.
        /// </summary>
        Done = 0, NothingReceived = 1, FieldsMissing = 2, WrongSignature = 3, NoDevice = 4, BadName = 6, BadPassword = 7, NameTaken = 8, UnknownName = 9,
        WrongPassword = 12, UnknownDevice = 13, NoServer = 14, UnknownAccount = 15, NoRoleName = 17, WrongOldPassword = 19,
    }

    /// <summary>
    /// Rounds and HashLength are not stored with an account: a change to either makes Compare
    /// reject the hashes that are already kept. SaltLength may change, since each account keeps its
    /// own salt.
    /// </summary>
    const int FirstId = 10001, Rounds = 100_000, HashLength = 32, SaltLength = 16;

    /// <summary>Accounts with a character stay for good. Of the others, devices may bring any number: the oldest make room.</summary>
    const int MostUnused = 1000;

    /// <summary>
    /// An empty Name marks an account that was made for a device, and an empty Hash matches no
    /// password. Device stays when a name is given, but ForDevice then passes the account over.
    /// </summary>
    sealed class Account
    {
        public int Id { get; set; }
        public string Name { get; set; } = "";
        public string Salt { get; set; } = "";
        public string Hash { get; set; } = "";
        public string Device { get; set; } = "";
    }

    sealed class Accounts
    {
        /// <summary>
        /// In the order of adding: Add reads the last entry as the newest, and MakeRoom takes the
        /// first that fits as the oldest.
        /// </summary>
        public List<Account> All { get; set; } = [];
        public int LastId { get; set; }
    }

    /// <summary>The fields of a request. One that is missing is empty.</summary>
    sealed record Fields(JsonElement Json)
    {
        /// <summary>
        /// ToString turns a JSON number into text too, so a uid may come as 10001 or as "10001".
        /// </summary>
        public string this[string name] => Json.TryGetProperty(name, out var value) ? value.ToString() : "";
    }

    /// <summary>
    /// Logins still to be refused. The count is a field here and no part of Accounts, so it starts
    /// at 0 with each new object.
    /// </summary>
    int failures;

    List<Account> Known => World.State<Accounts>().All;

    protected internal override bool NeedsRules => false;

    protected override void Register()
    {
        World.Site.Page("/api.php", request => InStep(() => Take(request["a"], request["json"])));
        World.Console.Add("login fail", "lets the account service turn away the next player", _ =>
        {
            failures++;
            return "The next login will be refused.";
        });
    }

    static PageAnswer Reply(Answer answer, int id = 0) =>
        PageAnswer.Text(JsonSerializer.Serialize(new { code = (int)answer, id }), "application/json");

    /// <summary>
    /// Runs act in a world step and passes its page out. The page starts as Failure, which is the
    /// answer if Step returns without act having given one.
    /// </summary>
    PageAnswer InStep(Func<PageAnswer> act)
    {
        var page = PageAnswer.Failure;
        World.Step("An account", () => page = act());
        return page;
    }

    PageAnswer Take(string action, string json)
    {
        if (json.Length == 0) return Reply(Answer.NothingReceived);
        try
        {
            var read = JsonElement.Parse(json);
            if (read.ValueKind != JsonValueKind.Object) return Reply(Answer.NothingReceived);
            var fields = new Fields(read);
            // Only these three actions have the name in their signature. A login of bob with
            // timeStamp 5 is signed over "bob5practicelandlogin"; for the others the text starts
            // with the timeStamp.
            string signedName = action is "login" or "register" or "bindUser" ? fields["uName"] : "";
            if (fields["key"] != Signature.Of(signedName + fields["timeStamp"] + Secret + action)) return Reply(Answer.WrongSignature);
            // The last two actions only check that their field is filled, and change nothing.
            return action switch
            {
                "login" => Login(fields),
                "quickRegister" => ForDevice(fields["IMEI"]),
                "register" => Name(null, fields),
                "bindUser" => Find(fields) is { } account ? Name(account, fields) : Reply(Answer.UnknownAccount),
                "changePwd" => Change(fields),
                "chooseServer" => Reply(fields["serverID"].Length == 0 ? Answer.NoServer : Answer.Done),
                "createRole" => Reply(fields["roleName"].Length == 0 ? Answer.NoRoleName : Answer.Done),
                _ => Reply(Answer.NothingReceived),
            };
        }
        catch (JsonException)
        {
            return Reply(Answer.NothingReceived);
        }
    }

    /// <summary>
    /// Compares text, so a uid that is missing or written as 010001 finds nothing.
    /// </summary>
    Account? Find(Fields fields) => Known.Find(account => account.Id.ToString(CultureInfo.InvariantCulture) == fields["uid"]);
    /// <summary>
    /// Bob and bob are one name. The test of the length keeps an empty name from finding the
    /// accounts of devices.
    /// </summary>
    Account? Called(string name) => Known.Find(account => string.Equals(account.Name, name, StringComparison.OrdinalIgnoreCase) && name.Length > 0);

    // ---- passwords: a hash takes so long that the world does not wait for it

    static byte[] Digest(string password, string salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, Convert.FromHexString(salt), Rounds, HashAlgorithmName.SHA256, HashLength);

    /// <summary>
    /// Salt and hash are copied first, so the work beside the world does not touch the account.
    /// Without a hash there is nothing to compute, and then(false) runs at once in the caller's
    /// step.
    /// </summary>
    PageAnswer Compare(Account account, string password, Func<bool, PageAnswer> then)
    {
        var (salt, hash) = (account.Salt, account.Hash);
        return hash.Length == 0 ? then(false) : PageAnswer.Beside(
            () => CryptographicOperations.FixedTimeEquals(Convert.FromHexString(hash), Digest(password, salt)), isRight => InStep(() => then(isRight)));
    }

    /// <summary>
    /// Each call draws a new salt, so equal passwords get different hashes. Both are kept as hex:
    /// 32 characters of salt, 64 of hash.
    /// </summary>
    PageAnswer Seal(string password, Func<(string Salt, string Hash), PageAnswer> then) => PageAnswer.Beside(() =>
    {
        string salt = Convert.ToHexString(RandomNumberGenerator.GetBytes(SaltLength));
        return (salt, Convert.ToHexString(Digest(password, salt)));
    }, seal => InStep(() => then(seal)));

    // ---- the actions

    PageAnswer Login(Fields fields)
    {
        // Comes before the checks, so even a login with missing fields uses up one refusal.
        if (failures > 0)
        {
            failures--;
            return Reply(Answer.WrongPassword);
        }
        if (fields["uName"].Length == 0 || fields["uPwd"].Length == 0) return Reply(Answer.FieldsMissing);
        if (Called(fields["uName"]) is not { Id: var id } account) return Reply(Answer.UnknownName);
        return Compare(account, fields["uPwd"], isRight => isRight ? Reply(Answer.Done, id) : Reply(Answer.WrongPassword));
    }

    /// <summary>A device has one account without a name; once it has one, the next is new.</summary>
    PageAnswer ForDevice(string device)
    {
        if (device.Length == 0) return Reply(Answer.NoDevice);
        var account = Known.Find(one => one.Device == device && one.Name.Length == 0) ?? Add();
        account.Device = device;
        return Reply(Answer.Done, account.Id);
    }

    Account Add()
    {
        if (Known.Count >= MostUnused) MakeRoom();
        var accounts = World.State<Accounts>();
        // The first account gets max(0, 10000) + 1 = 10001. LastId also covers accounts that were
        // removed, so their numbers do not come back; the last entry counts where LastId is still
        // 0.
        accounts.LastId = Math.Max(accounts.LastId, accounts.All.LastOrDefault()?.Id ?? FirstId - 1) + 1;
        var account = new Account { Id = accounts.LastId };
        accounts.All.Add(account);
        return account;
    }

    void MakeRoom()
    {
        // Games put the name of their channel before the number.
        var used = World.Heroes.All.Select(hero => hero.Character.Account?.Split('_')[^1]).ToHashSet();
        var unused = Known.FindAll(account => !used.Contains(account.Id.ToString(CultureInfo.InvariantCulture)));
        // Removes one account at most. Of 1200 accounts with 300 in use, 900 are unused and all
        // stay, so the list can outgrow MostUnused. From 1000 unused on, the oldest without a name
        // goes, or else the oldest.
        if (unused.Count >= MostUnused) Known.Remove(unused.Find(account => account.Name.Length == 0) ?? unused[0]);
    }

    /// <summary>
    /// Makes a new named account if account is null, and otherwise names the one that uid tells.
    /// </summary>
    PageAnswer Name(Account? account, Fields fields)
    {
        string name = fields["uName"], password = fields["uPwd"];
        if (!IsName(name)) return Reply(Answer.BadName);
        if (!IsPassword(password)) return Reply(Answer.BadPassword);
        // Asked before the hash as well, so that a name already taken does not cost one.
        if (Hindrance() is not Answer.Done and var hindrance) return Reply(hindrance);
        return Seal(password, seal =>
        {
            // Somebody else may have been quicker.
            if (Hindrance() is not Answer.Done and var late) return Reply(late);
            // Looked up anew, as MakeRoom may have removed the account during the hash. Hindrance
            // has just found it in this same step, so it is not null.
            var named = account == null ? Add() : Find(fields)!;
            (named.Name, named.Salt, named.Hash) = (name, seal.Salt, seal.Hash);
            return Reply(Answer.Done, named.Id);
        });

        // Only an account without a name can be given one: nobody takes over another's by its number.
        Answer Hindrance() => Called(name) != null ? Answer.NameTaken : account == null ? Answer.Done
            : Find(fields) is not { } own ? Answer.UnknownAccount : own.Name.Length > 0 ? Answer.UnknownDevice : Answer.Done;
    }

    PageAnswer Change(Fields fields)
    {
        if (Find(fields) is not { } account) return Reply(Answer.UnknownAccount);
        // An account without a password ends here too, with WrongOldPassword. The new password is
        // judged only once the old one is right.
        return Compare(account, fields["uOldPwd"], isRight =>
            !isRight ? Reply(Answer.WrongOldPassword)
            : !IsPassword(fields["uNewPwd"]) ? Reply(Answer.BadPassword)
            : Seal(fields["uNewPwd"], seal =>
            {
                // Two hashes have passed since the first lookup, and the account may be gone.
                if (Find(fields) is not { } own) return Reply(Answer.UnknownAccount);
                (own.Salt, own.Hash) = seal;
                return Reply(Answer.Done, own.Id);
            }));
    }

    static bool IsName(string name) => name.Length is >= 2 and <= 20 && name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter == '_');
    /// <summary>
    /// Printable ASCII without the space, from '!' to '~'.
    /// </summary>
    static bool IsPassword(string password) => password.Length is >= 5 and <= 20 && password.All(letter => letter is > ' ' and < (char)127);
}
