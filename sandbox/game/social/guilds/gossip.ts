import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { QUALITY_COLOR } from '../../../../src/core/constants/colours.ts';
import { GearQuality } from '../../../tables/gear.ts';
import { type GuildCause, guildTalk, type Scene } from '../../../tables/talk.ts';
import { moments } from '../../characters/moments.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { svrTime } from '../../server/clock.ts';
import { type Person, played, somebody } from '../people.ts';
import { Deck } from '../talk/deck.ts';
import { isQuiet, nameOf, perform, type Words } from '../talk/stage.ts';
import { diaries, Event, type Guild } from './guild.ts';
import { guildMoments, guildOf, memberOf } from './guilds.ts';

const decks = new Map(
  Object.entries(guildTalk).map(([cause, scenes]) => [cause as GuildCause, new Deck<Scene>(scenes)]),
);

/** Longer notices aren't read aloud. */
const LETTERS = 90;
/** Milliseconds after which somebody who comes again is greeted again. */
const ABSENCE = 600_000;
/** The third donation is one to talk about. */
const GENEROUS = 3;
/** In their colours the diary tells of gear. */
const treasures = QUALITY_COLOR.slice(GearQuality.EPIC);

const isPlayed = (role: Role): boolean => played().includes(role);

/** Players who belong to it and are there. */
export const playersOf = (guild: Guild): Role[] => played().filter((role) => guildOf(role) === guild);

interface About {
  words?: Words;
  /** Whom it is about, when he has a part in it. */
  finder?: Person;
  /** What a player has done isn't passed over, even while others talk. */
  isWaiting?: boolean;
}

/** Members talk about something, as long as somebody hears them. */
export function gossip(guild: Guild, cause: GuildCause, about: About = {}): Promise<void> | undefined {
  const { words = {}, finder, isWaiting } = about;
  const cue = { channel: CHANNEL_TAG.GUILD, guild, words, finder, isIdle: cause === 'idle' };
  if (!playersOf(guild).length || !(isWaiting || isQuiet(cue))) return undefined;
  return decks.get(cause)!.deal((scene) => perform(scene, cue));
}

const causes: Readonly<Record<number, GuildCause>> = {
  [Event.JOINED]: 'joins',
  [Event.LEFT]: 'leaves',
  [Event.EXPELLED]: 'expelled',
  [Event.APPOINTED]: 'appointed',
};

// So what they say is what the diary tells.
diaries.add('gossip', (guild, type, [name = '', second = '', thing = '']) => {
  const isWaiting = playersOf(guild).some((role) => nameOf(role) === name);
  const cause = causes[type];
  if (cause) void gossip(guild, cause, { words: { name }, isWaiting });
  else if (type === Event.RISEN) void gossip(guild, 'grows', { words: { lv: `${guild.lv}` }, isWaiting: true });
  else if (type === Event.GEAR_GIVEN && treasures.includes(second))
    void gossip(guild, 'gear', { words: { name, thing }, isWaiting });
});

guildMoments.bossFalls.add('gossip', (guild, boss) => void gossip(guild, 'boss', { words: { boss }, isWaiting: true }));

/** What they have talked about already. */
const known = oneForEach(({ notice }: Guild) => ({ notice, applicants: new Set<string>() }));
const praised = oneForEach((_role: Role) => ({ donations: 0 }));

guildMoments.changes.add('gossip', (guild, doer) => {
  const before = known(guild);
  const isNew = guild.notice !== before.notice;
  before.notice = guild.notice;
  // What players write there is text, and nothing to be tapped.
  const notice = guild.notice.replace(/<[^>]*>|[<>]/g, '');
  if (isNew && notice && notice.length <= LETTERS) void gossip(guild, 'notice', { words: { notice }, isWaiting: true });
  if (!doer || !isPlayed(doer)) return;
  const { donations = 0 } = memberOf(doer) ?? {};
  if (donations === GENEROUS && praised(doer).donations < GENEROUS)
    void gossip(guild, 'donates', { words: { name: nameOf(doer) }, isWaiting: true });
  praised(doer).donations = donations;
});

guildMoments.applies.add('gossip', (guild) => {
  const { applicants } = known(guild);
  const news = [...guild.applicants].filter((id) => !applicants.has(id));
  applicants.clear();
  for (const id of guild.applicants) applicants.add(id);
  const role = news[0] && somebody(news[0]);
  if (role) void gossip(guild, 'applies', { words: { name: nameOf(role) } });
});

const visits = oneForEach((_role: Role) => ({ last: Number.NEGATIVE_INFINITY }));
moments.isReady.add('gossip', (role) => {
  const guild = guildOf(role);
  if (!guild) return;
  known(guild);
  if (svrTime() - visits(role).last > ABSENCE) void gossip(guild, 'comes', { words: { name: nameOf(role) } });
});
moments.leaves.add('gossip', (role) => {
  visits(role).last = svrTime();
});
