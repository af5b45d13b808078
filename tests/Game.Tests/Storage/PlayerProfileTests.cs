/*
 * Tests how the player's profile is kept in Preferences. Both the name and the content of an entry
 * are encrypted, and the content repeats its own key before an "@", by which a misplaced entry is
 * recognised. Accounts depend on the current PlayerProfile.Server and on the world entered with
 * EnterWorld, other entries on the user id in PlayerModel.AccountData. These are static, so each
 * test sets them before it saves or loads.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public sealed class PlayerProfileTests : GameTest
{
    public PlayerProfileTests() => GameConfig.Config = Program.Config;

    [Fact]
    public void Entries_keep_their_written_form()
    {
        PlayerProfile.SaveVersion("abc");

        // What other builds with the same key have written must stay readable.
        Assert.Equal("zdPwDKNESUs=", PlayerProfile.EncryptString("Version"));
        // The stored text is the encrypted "Version@abc": key, "@", value.
        Assert.Equal(PlayerProfile.EncryptString("Version@abc"), Preferences.GetString("zdPwDKNESUs="));
        Assert.Equal("abc", PlayerProfile.LoadVersion());
    }

    /// <summary>
    /// A value may contain "@" itself, so only the first one, behind the key, may separate.
    /// </summary>
    [Theory]
    [InlineData("me@home.net and @ again")]
    [InlineData("")]
    [InlineData("种田 🐉\n")]
    public void Any_text_reads_back_whole(string text)
    {
        PlayerProfile.SaveStringValue("name", text);
        Assert.Equal(text, PlayerProfile.LoadStringValue("name"));
    }

    [Fact]
    public void What_was_not_written_under_its_own_key_reads_as_missing_and_is_replaced_by_the_default()
    {
        PlayerProfile.SaveIntValue("A", 5);
        // B now holds the entry of A, which decrypts well but names the key A, so it must count as
        // missing.
        Preferences.SetString(PlayerProfile.EncryptString("B"), Preferences.GetString(PlayerProfile.EncryptString("A")));
        Preferences.SetString(PlayerProfile.EncryptString("C"), "not even Base64");
        // D is a valid text but no number, so it fails only when it is read as an int.
        PlayerProfile.SaveStringValue("D", "seven");

        // Has to come before the loop, because reading B with a default there also stores that
        // default.
        Assert.Equal("", PlayerProfile.LoadStringValue("B"));
        foreach (string key in (string[])["B", "C", "D", "never written"])
        {
            Assert.Equal(9, PlayerProfile.LoadIntValue(key, 9));
            // The default 9 was written by the line above, so it can now be read as text without
            // giving a default.
            Assert.Equal("9", PlayerProfile.LoadStringValue(key));
        }

        PlayerProfile.SaveIntValue("E", 2);
        // A stored 2 reads as false; the default of true does not apply, since the entry exists.
        Assert.False(PlayerProfile.LoadBoolValue("E", true));
    }

    [Fact]
    public void Each_server_has_its_own_account()
    {
        PlayerModel.UpdateAccountData("home token", 7);
        PlayerProfile.Server = "http://friend@host:1";
        Assert.Equal("", PlayerProfile.LoadAccountData().token);
        PlayerModel.UpdateAccountData("other token", 8);
        Assert.Equal("other token", PlayerProfile.LoadAccountData().token);
        // An empty server leads back to the first account, which the second must not have
        // overwritten.
        PlayerProfile.Server = "";
        Assert.Equal("home token", PlayerProfile.LoadAccountData().token);
    }

    [Fact]
    public void A_guest_keeps_his_account_when_the_server_that_he_plays_on_moves()
    {
        const string Ours = "1234", Theirs = "5678";
        PlayerProfile.Server = "http://localhost:1";
        // From a time when only addresses counted.
        PlayerModel.UpdateAccountData("token", 7);
        // False here, where the account stays as it was. At the second address it is true, because
        // the account changes from empty to the known token.
        Assert.False(PlayerProfile.EnterWorld(Ours));
        Assert.Equal("token", PlayerProfile.LoadAccountData().token);

        PlayerProfile.Server = "http://localhost:2";
        Assert.Equal("", PlayerProfile.LoadAccountData().token);
        Assert.True(PlayerProfile.EnterWorld(Ours));
        Assert.Equal("token", PlayerProfile.LoadAccountData().token);

        // Somebody else's server has got the old port.
        PlayerProfile.Server = "http://localhost:1";
        // The address alone would lead to the token of the first world. The other world id must
        // keep it from being offered there.
        Assert.True(PlayerProfile.EnterWorld(Theirs));
        Assert.Equal("", PlayerProfile.LoadAccountData().token);
    }

    [Fact]
    public void Wiping_an_account_leaves_the_others_and_the_device_alone()
    {
        foreach (int user in (int[])[7, 8])
        {
            // The user id decides under which name the next two entries are saved, so it has to be
            // set first.
            PlayerModel.AccountData.userId = user;
            PlayerProfile.SaveMailData($"mail of {user}");
            PlayerProfile.SaveBeAttackTipData(user);
        }

        // Saved while the id is 8. This record belongs to no single user, and wiping user 7 must
        // leave it, as the last assertion checks.
        PlayerProfile.SaveAccountData();
        PlayerModel.AccountData.userId = 7;
        PlayerProfile.DeleteAccountAssociation();

        Assert.Equal("", PlayerProfile.LoadMailData());
        Assert.Equal(0, PlayerProfile.LoadBeAttackTipData());
        PlayerModel.AccountData.userId = 8;
        Assert.Equal("mail of 8", PlayerProfile.LoadMailData());
        Assert.Equal(8, PlayerProfile.LoadBeAttackTipData());
        Assert.Equal(8, PlayerProfile.LoadAccountData().userId);
    }

    /// <summary>
    /// Unknown fields are skipped, but one field of the wrong type discards the whole record, the
    /// token included. The text "null" gives an empty account, not a null reference.
    /// </summary>
    [Theory]
    [InlineData("{}", 0, "")]
    [InlineData("""{"token":"secret","userId":12,"from the future":[1]}""", 12, "secret")]
    [InlineData("""{"token":"secret","userId":"twelve"}""", 0, "")]
    [InlineData("null", 0, "")]
    public void An_account_record_reads_as_far_as_it_can_and_its_token_never_reaches_the_log(string json, int userId, string token)
    {
        PlayerProfile.SaveStringValue("PlayerAccountData", json);

        PlayerAccountData account = PlayerProfile.LoadAccountData();

        Assert.Equal((userId, token, ""), (account.userId, account.token, account.nickName));
        // Holds for the unreadable record too, where an error message could easily quote the text.
        Assert.DoesNotContain(Console, line => line.Contains("secret"));
    }
}
