namespace Vornhollow.Services;

/// <summary>
/// The tables of the stand-in's file. A file knows how many of the steps it has had, so a change is a further step. By that number, which
/// SQLite keeps as "user_version", older versions of the game know that the file is none of theirs: whatever they could not read or keep
/// needs a step, another format of SQLite too. They name the newest of the table "versions" to the player.
/// </summary>
internal static class Schema
{
    public static readonly string[] Steps =
    [
        // The first files did not count their steps.
        """
            CREATE TABLE IF NOT EXISTS accounts (
                id TEXT PRIMARY KEY, entity TEXT NOT NULL, created INTEGER NOT NULL, last_login INTEGER NOT NULL,
                name TEXT, name_key TEXT UNIQUE, email TEXT UNIQUE, password_hash TEXT, contact_email TEXT,
                is_banned INTEGER NOT NULL DEFAULT 0, data_version INTEGER NOT NULL DEFAULT 0);
            CREATE TABLE IF NOT EXISTS devices (digest TEXT PRIMARY KEY, account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE);
            CREATE TABLE IF NOT EXISTS user_data (
                account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, key TEXT NOT NULL, value TEXT NOT NULL, version INTEGER NOT NULL,
                PRIMARY KEY (account, key));
            CREATE TABLE IF NOT EXISTS coupons (account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, json TEXT NOT NULL);
            CREATE TABLE IF NOT EXISTS region_towers (id TEXT PRIMARY KEY, level INTEGER NOT NULL, score INTEGER NOT NULL, resources INTEGER NOT NULL);
            """,
        """
            ALTER TABLE accounts ADD level INTEGER;
            ALTER TABLE accounts ADD push_token TEXT;
            ALTER TABLE accounts ADD recovery_hash TEXT;
            ALTER TABLE accounts ADD recovery_until INTEGER;
            ALTER TABLE accounts ADD last_gift INTEGER;
            CREATE TABLE guilds (id TEXT PRIMARY KEY, name_key TEXT NOT NULL UNIQUE, json TEXT NOT NULL);
            CREATE TABLE members (
                account TEXT PRIMARY KEY REFERENCES accounts ON DELETE CASCADE, guild TEXT NOT NULL REFERENCES guilds, role TEXT NOT NULL);
            CREATE TABLE applications (
                account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, guild TEXT NOT NULL, decided INTEGER, is_welcome INTEGER,
                PRIMARY KEY (account, guild));
            CREATE TABLE messages (
                channel TEXT NOT NULL, ts INTEGER NOT NULL, sender TEXT NOT NULL, sender_name TEXT NOT NULL, text TEXT NOT NULL, votes TEXT NOT NULL,
                PRIMARY KEY (channel, ts));
            CREATE TABLE friends (
                account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, friend TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
                tag TEXT NOT NULL, PRIMARY KEY (account, friend));
            CREATE TABLE gifts (
                account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, sender TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
                type INTEGER NOT NULL, ts INTEGER NOT NULL, PRIMARY KEY (account, sender));
            CREATE TABLE referrals (
                account TEXT PRIMARY KEY REFERENCES accounts ON DELETE CASCADE, inviter TEXT REFERENCES accounts ON DELETE SET NULL);
            """,
        "CREATE TABLE versions (game TEXT NOT NULL, steps INTEGER NOT NULL, PRIMARY KEY (game, steps));",
    ];
}
