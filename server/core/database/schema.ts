// What is searched or counted has a column of its own; the rest of a record lies in `data` as JSON.
// The oldest databases hold these tables without having counted a step, hence "if not exists".
const FIRST_TABLES = `
  create table if not exists users (
    id text primary key, phone text unique, ml integer not null default 0, zone text not null,
    withdrawnAt text, createdAt text not null, data text not null);
  create table if not exists emails (
    address text primary key, userId text not null, isPrimary integer not null);
  create table if not exists sessions (
    id text primary key, userId text not null, refreshHash text not null unique, endedAt text, data text);
  create table if not exists codes (
    id text primary key, purpose text not null, target text not null, userId text, hash text not null,
    triesLeft integer not null, sentAt text not null, expiresAt text not null, data text);
  create table if not exists people (
    id text primary key, userId text not null, name text not null, phone text, email text,
    linkedUserId text, deleted integer not null, isPrivate integer not null, pinnedAt text,
    createdAt text not null, data text not null);
  create table if not exists letters (
    id text primary key, userId text not null, status text not null, mode text, dueAt text, sentAt text,
    isPrivate integer not null, createdAt text not null, updatedAt text not null, data text not null);
  create table if not exists received (
    id text primary key, userId text, address text, letterId text, fromUserId text, personId text,
    state text not null, arrivedAt text not null, readAt text, isPrivate integer not null, data text not null);
  create table if not exists media (
    path text primary key, userId text not null, type text not null, bytes integer not null,
    width integer, height integer, data text not null);
  create table if not exists ledger (
    id text primary key, userId text not null, reason text not null, amount integer not null, at text not null,
    letterId text, personId text, data text not null);
  create table if not exists jobs (
    id text primary key, userId text not null, kind text not null, subjectId text not null, state text not null,
    runAt text not null, data text not null);
  create table if not exists triggers (
    userId text primary key, state text not null, stateSince text not null, baseAt text, data text not null);
  create table if not exists links (
    token text primary key, kind text not null, userId text not null, subjectId text not null, data text);
  create table if not exists items (
    userId text not null, kind text not null, key text not null, at text not null, data text not null,
    primary key (userId, kind, key));
  create table if not exists outbox (
    id text primary key, at text not null, channel text not null, address text not null, userId text, data text not null);

  create index if not exists peopleOfUser on people (userId);
  create index if not exists peopleByPhone on people (phone);
  create index if not exists lettersOfUser on letters (userId, updatedAt);
  create index if not exists lettersDue on letters (status, dueAt);
  create index if not exists receivedOfUser on received (userId, arrivedAt);
  create index if not exists receivedByAddress on received (address);
  create index if not exists receivedOfLetter on received (letterId);
  create index if not exists ledgerOfUser on ledger (userId, at);
  create index if not exists jobsDue on jobs (state, runAt);
  create index if not exists linksBySubject on links (kind, subjectId);
`

// So that a tick reads only the rows for which there is something to do.
const NEXT_TRY = `
  alter table letters add column nextTryAt text;
  update letters set nextTryAt = dueAt where status = 'scheduled';
  create index lettersToTry on letters (nextTryAt) where nextTryAt is not null;
  create index lettersUndated on letters (userId) where status = 'scheduled' and mode is not null and dueAt is null;
  create index itemsByKind on items (kind);
`

// A gift outlives its letter and its giver, so `data` keeps their names.
const GIFTS = `
  create table gifts (
    id text primary key, userId text not null, fromUserId text not null, receivedId text not null, letterId text,
    personId text, claimedAt text, createdAt text not null, data text not null);
  create index giftsOfUser on gifts (userId, createdAt);
  create index giftsFromUser on gifts (fromUserId, createdAt);
`

// What `countedOf` gives, for the letters that are there already.
const COUNTED = `
  alter table letters add column counted text;
  update letters set counted = json_object(
    'status', status, 'deliveryMode', mode, 'dueAt', dueAt, 'createdAt', createdAt,
    'scheduledAt', data ->> 'scheduledAt', 'deferIfAlive', data -> 'deferIfAlive', 'stationery', data ->> 'stationery',
    'chars', case when data ->> 'body' glob 'seal1:*' then null
      else length(data ->> iif(data ->> 'body' glob 'hw1:*', 'handwrittenText', 'body')) end,
    'isByHand', json(iif(
      data ->> 'bodyHandEdited' or not instr(data ->> 'body', '(연습 초안이에요. 편하게 고쳐 주세요.)'), 'true', 'false')),
    'to', (select json_group_array(json_object('id', value ->> 'id', 'name', value ->> 'name'))
      from json_each(data, '$.recipients')),
    'media', (select json_group_array(value ->> 'type') from json_each(data, '$.attachments')));
`

// Its giver may leave, and the gift stays.
const GIFTS_OUTLIVE_GIVERS = `
  create table newGifts (
    id text primary key, userId text not null, fromUserId text, receivedId text not null, letterId text,
    personId text, claimedAt text, createdAt text not null, data text not null);
  insert into newGifts select id, userId, fromUserId, receivedId, letterId, personId, claimedAt, createdAt, data
    from gifts order by rowid;
  drop table gifts;
  alter table newGifts rename to gifts;
  create index giftsOfUser on gifts (userId, createdAt);
  create index giftsFromUser on gifts (fromUserId, createdAt);
`

// Of a day or month for which something is done, only the last used to be known.
const PERIODS = `
  update items set kind = 'period:' || key, key = data ->> '$', data = 'true' where userId = '' and kind = 'morning';
  update items set kind = 'period:storageFee', key = data ->> '$', data = 'true'
    where userId = '' and kind = 'storageFee' and key = 'month';
`

// What somebody has noted of another holds for that one's account, also when an address has a new holder or the account
// is gone: `noted` columns count the handovers of the time before, and `fromPersonId` is who wrote, among the receiver's
// people. Letters without an account used to be hidden by the name of their sender.
const FOLLOWED_ACCOUNTS = `
  create table handovers (id integer primary key, address text not null, formerUserId text);
  create index handoversOfAddress on handovers (address);
  alter table people add column phoneNoted integer not null default 0;
  alter table people add column emailNoted integer not null default 0;
  alter table received add column fromPersonId text;
  alter table gifts add column fromPersonId text;
  update items set data = json_set(data, '$.phoneNoted', 0, '$.emailNoted', 0) where kind in ('guardian', 'notifyContact');
  update items set data = json_set(data, '$.senderId', coalesce(
    (select id from users where id = items.data ->> 'senderId'),
    (select id from users where phone = items.data ->> 'phone')))
    where kind = 'block';
  update items set data = json_set(json_remove(data, '$.senderId'),
    '$.accounts', json(iif(data ->> 'senderId' is null, '[]', json_array(data ->> 'senderId'))),
    '$.addresses', json(iif(data ->> 'senderId' is null, json_array(data ->> 'phone'), '[]')))
    where kind = 'block';
  update received set fromPersonId = coalesce(data ->> 'petRecipientId', (
      select id from people where people.userId = received.userId and isPrivate = 1 and name = trim(received.data ->> 'fromName')))
    where fromUserId is null and data ->> 'selfReply' is not true;
`

// A yearly letter that could not go out on its day used to wait with that day for ever.
const STORED_UNTIL = `
  alter table letters add column storedUntil text;
  update letters set nextTryAt = dueAt where mode = 'after_death_yearly' and dueAt is not null;
`

// After decades the entries of one reason can't be looked for among all.
const LEDGER_BY_REASON = 'create index ledgerByReason on ledger (userId, reason, at);'

// A note for the writer of a draft used to be part of its text, and reached its readers.
const NOTE = '(연습 초안이에요. 편하게 고쳐 주세요.)'
const WITHOUT_NOTE = `trim(
  replace(replace(data ->> 'body', char(10, 10) || '${NOTE}', ''), '${NOTE}', ''), char(10) || ' ')`
const NOTES_APART = `
  update letters set data = json_set(data, '$.body', ${WITHOUT_NOTE}, '$.isPractice', json('true')),
    counted = json_set(counted, '$.chars', length(${WITHOUT_NOTE}))
    where instr(data ->> 'body', '${NOTE}');
  update received set data = json_set(data, '$.body', ${WITHOUT_NOTE}) where instr(data ->> 'body', '${NOTE}');
`

// A link card's picture that lies elsewhere tells its server when and where the letter is read.
const OWN_CARD_PICTURES = ['letters', 'received']
  .map(
    table => `update ${table} set data = json_set(data, '$.linkPreview.image', null)
      where data ->> '$.linkPreview.image' not like '/uploads/%';`,
  )
  .join('\n')

// When a file that no record names is deleted.
const KEPT_UNTIL = 'alter table media add column keptUntil text;'

// Whose voice a video has was once told by whether its writer had recorded theirs by then, and changed with it.
const VOICE_OF_VIDEOS = `
  update letters set data = json_set(data, '$.narrationOwnVoice', json(iif(exists (
      select 1 from items where items.userId = letters.userId and kind = 'voice'
        and items.data ->> 'createdAt' <= letters.data ->> 'narrationStartedAt'), 'true', 'false')))
    where data ->> 'narrationStartedAt' is not null;
`

// The entries of a deleted letter used to keep its title, which stands in quotes before what else there is to say.
const DELETED_TITLES = `
  update ledger set data = json_set(data, '$.detail', '''지운 편지''' || iif(instr(data ->> 'detail', ''' · '),
      substr(data ->> 'detail', instr(data ->> 'detail', ''' · ') + 1), ''))
    where letterId is not null and letterId not in (select id from letters) and data ->> 'detail' like '''%';
`

// An address that a user has long had proves who they are. Nobody knows how old those are that were there already.
const EMAILS_WITH_AGE = "alter table emails add column addedAt text not null default '';"

// Nothing tells of an app that was deleted, but that it is never opened again.
const SESSIONS_IN_USE = `
  alter table sessions add column usedAt text;
  update sessions set usedAt = strftime('%Y-%m-%dT%H:%M:%fZ');
`

// Asked for each letter that arrives.
const BY_USER = `
  create index sessionsOfUser on sessions (userId, usedAt);
  create index linksOfUser on links (userId, kind);
`

// Whether a letter is to or from somebody hidden is asked for each of thousands, and hardly anybody is.
const HIDDEN_PEOPLE = 'create index hiddenPeople on people (userId) where isPrivate = 1;'

/**
 * How the tables came to be what they are. A database counts the steps that it has taken, and takes the others when it
 * is opened. So a change is a new step at the end: one that somebody's data has taken is never edited or moved.
 */
export const SCHEMA_STEPS = [
  FIRST_TABLES,
  NEXT_TRY,
  GIFTS,
  COUNTED,
  GIFTS_OUTLIVE_GIVERS,
  PERIODS,
  FOLLOWED_ACCOUNTS,
  STORED_UNTIL,
  LEDGER_BY_REASON,
  NOTES_APART,
  OWN_CARD_PICTURES,
  KEPT_UNTIL,
  VOICE_OF_VIDEOS,
  DELETED_TITLES,
  EMAILS_WITH_AGE,
  SESSIONS_IN_USE,
  BY_USER,
  HIDDEN_PEOPLE,
]
