/*
 * Brings a database's tables up to the newest layout. Database.Migrate runs it inside a single
 * Write, so the steps and the record of them are committed or undone together. The table
 * schema_step holds a row for each step taken; Migrate reads the highest number, refuses a
 * database that is ahead of the list, and runs the steps that follow.
 */
using System.Runtime.CompilerServices;

namespace Vantor.Services;

/// <summary>The tables, as numbered steps. A released step is never changed; add one. Nothing uses the table user_id.</summary>
internal static class Schema
{
    /// <summary>
    /// The place in the list gives a step its number: index 0 is step 1. A new step therefore goes
    /// at the end. The text passes through string.Format in Sql.Prepare, so a literal brace in it
    /// would have to be doubled.
    /// </summary>
    private static readonly string[] _steps =
    [
        """
        create table account (
            id SELF_NUMBERING_KEY,
            player_id text not null unique,
            name text not null default '',
            name_key text unique,
            country text not null,
            created bigint not null,
            gold bigint not null check (gold >= 0),
            rating bigint not null default 0,
            battles_played bigint not null default 0,
            battles_won bigint not null default 0,
            last_result text not null default '',
            last_change bigint not null default 0,
            daily_gold_at bigint,
            claims bigint not null default 0,
            claimed_at bigint not null,
            is_registered bigint not null default 0,
            events bigint not null default 0);
        create table login (kind text not null, key_hash text not null, account bigint not null, password text not null, primary key (kind, key_hash));
        create index login_by_account on login (account);
        create table ticket (hash text primary key, account bigint not null, purpose text not null, expires bigint not null);
        create index ticket_by_account on ticket (account, purpose, expires);
        create table unlocked (account bigint not null, mode text not null, difficulty text not null, primary key (account, mode, difficulty));
        create table weapon (account bigint not null, mode text not null, level bigint not null, primary key (account, mode));
        create table credit (
            account bigint not null, source text not null, offer text not null, opened bigint not null,
            base_paid bigint not null, bonus_paid bigint not null, primary key (account, source));
        create table event (
            account bigint not null, number bigint not null, name text not null, body text not null, written bigint not null,
            primary key (account, number));
        create table user_id (id text primary key, account bigint not null);
        create table play (id text primary key, account bigint not null, game_code text not null, is_posted bigint not null);
        create table result (
            account bigint not null, game_code text not null, last_play text not null, best_play text not null, score_before bigint not null,
            primary key (account, game_code));
        create table battle (id text primary key, settled bigint not null);
        create table standing (board text not null, account bigint not null, value bigint not null, sort bigint not null, primary key (board, account));
        create index standing_by_sort on standing (board, sort);
        create table tally (board text not null, top bigint not null, players bigint not null, primary key (board, top));
        """,
    ];

    /// <returns>The number of steps that the tables now have behind them.</returns>
    public static async Task<int> Migrate(Sql sql, string selfNumberingKey)
    {
        // Outside the steps, because it holds their numbers and must exist before the query below.
        await sql.Execute($"create table if not exists schema_step (number bigint primary key)");
        // On a new table max gives null, which Number returns as none, so the count starts at 0.
        var taken = await sql.Number($"select max(number) from schema_step") ?? 0;
        // Equal passes: with one step in the list, 1 is up to date and skips the loop, while 2 is
        // refused.
        if (taken > _steps.Length) throw new NotSupportedException("A later version of the game has written this database.");
        for (var step = (int)taken; step < _steps.Length; step++)
        {
            // The number goes in first: the primary key takes it only once, so a second node
            // migrating at the same time is stopped here, before it touches the tables.
            await sql.Execute($"insert into schema_step (number) values ({step + 1})");
            // A column type can't travel as a parameter, which interpolation would make of it, so
            // it is put into the text itself.
            await sql.Execute(FormattableStringFactory.Create(_steps[step].Replace("SELF_NUMBERING_KEY", selfNumberingKey, StringComparison.Ordinal)));
        }
        // No step, for versions that don't know it get on with it.
        await sql.Execute($"create index if not exists play_by_account on play (account)");
        return _steps.Length;
    }
}
