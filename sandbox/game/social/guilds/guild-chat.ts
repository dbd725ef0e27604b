import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { QUALITY_COLOR } from '../../../../src/core/constants/colours.ts';
import { GearQuality } from '../../../tables/gear.ts';
import { type GuildCause, guildTalk, type Scene } from '../../../tables/talk.ts';
import { characterEvents } from '../../characters/events.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { svrTime } from '../../server/clock.ts';
import { charactersInPlay, findCharacter, type SimulatedPlayer } from '../simulated-players.ts';
import { ShuffledDeck } from '../talk/deck.ts';
import { isQuiet, nameOf, playScene, type Words } from '../talk/play-scene.ts';
import { type Guild, GuildEvent, guildLogEntries } from './guild.ts';
import { guildMoments, guildOf, memberOf } from './guilds.ts';

const scenesByCause = new Map(
  Object.entries(guildTalk).map(([cause, scenes]) => [cause as GuildCause, new ShuffledDeck<Scene>(scenes)]),
);

/** Most characters of a guild notice that members talk about. */
const MAX_NOTICE_LENGTH = 90;
/** Milliseconds offline after which members greet a returning player again. */
const GREET_AGAIN_MS = 600_000;
/** Number of donations in a week after which members thank a player. */
const DONATIONS_FOR_THANKS = 3;
/** Colours of Epic and better gear in the guild log. Members only talk about such gear. */
const epicColours = QUALITY_COLOR.slice(GearQuality.EPIC);

const isPlayed = (role: Role): boolean => charactersInPlay().includes(role);

/** Online players who belong to the guild. */
export const playersOf = (guild: Guild): Role[] => charactersInPlay().filter((role) => guildOf(role) === guild);

interface GossipDetails {
  words?: Words;
  /** Simulated member about whom the chat is, if this member takes part in the chat. */
  finder?: SimulatedPlayer;
  /**
   * Whether the chat waits until other chats have finished, instead of being dropped. Set for everything that a real
   * player has done.
   */
  isWaiting?: boolean;
}

/** Lets simulated members chat about something, if a player can read the chat. */
export function startGuildChat(guild: Guild, cause: GuildCause, about: GossipDetails = {}): Promise<void> | undefined {
  const { words = {}, finder, isWaiting } = about;
  const cue = { channel: CHANNEL_TAG.GUILD, guild, words, finder, isIdle: cause === 'idle' };
  if (!playersOf(guild).length || !(isWaiting || isQuiet(cue))) return undefined;
  return scenesByCause.get(cause)!.playNext((scene) => playScene(scene, cue));
}

const causeByEvent: Readonly<Record<number, GuildCause>> = {
  [GuildEvent.JOINED]: 'joins',
  [GuildEvent.LEFT]: 'leaves',
  [GuildEvent.EXPELLED]: 'expelled',
  [GuildEvent.APPOINTED]: 'appointed',
};

// Starts chats by the entries of the guild log, so that both say the same.
guildLogEntries.add('gossip', (guild, type, [name = '', second = '', thing = '']) => {
  const isWaiting = playersOf(guild).some((role) => nameOf(role) === name);
  const cause = causeByEvent[type];
  if (cause) void startGuildChat(guild, cause, { words: { name }, isWaiting });
  else if (type === GuildEvent.RISEN)
    void startGuildChat(guild, 'grows', { words: { lv: `${guild.lv}` }, isWaiting: true });
  else if (type === GuildEvent.GEAR_GIVEN && epicColours.includes(second))
    void startGuildChat(guild, 'gear', { words: { name, thing }, isWaiting });
});

guildMoments.bossFalls.add(
  'gossip',
  (guild, boss) => void startGuildChat(guild, 'boss', { words: { boss }, isWaiting: true }),
);

/** Notice and applicants that the members have already talked about. */
const alreadyDiscussed = oneForEach(({ notice }: Guild) => ({ notice, applicants: new Set<string>() }));
const thankedFor = oneForEach((_role: Role) => ({ donations: 0 }));

guildMoments.changes.add('gossip', (guild, doer) => {
  const before = alreadyDiscussed(guild);
  const isNew = guild.notice !== before.notice;
  before.notice = guild.notice;
  // Removes tags from the notice, so that players can't make others post links.
  const notice = guild.notice.replace(/<[^>]*>|[<>]/g, '');
  if (isNew && notice && notice.length <= MAX_NOTICE_LENGTH)
    void startGuildChat(guild, 'notice', { words: { notice }, isWaiting: true });
  if (!doer || !isPlayed(doer)) return;
  const { donations = 0 } = memberOf(doer) ?? {};
  if (donations === DONATIONS_FOR_THANKS && thankedFor(doer).donations < DONATIONS_FOR_THANKS)
    void startGuildChat(guild, 'donates', { words: { name: nameOf(doer) }, isWaiting: true });
  thankedFor(doer).donations = donations;
});

guildMoments.applies.add('gossip', (guild) => {
  const { applicants } = alreadyDiscussed(guild);
  const news = [...guild.applicants].filter((id) => !applicants.has(id));
  applicants.clear();
  for (const id of guild.applicants) applicants.add(id);
  const role = news[0] && findCharacter(news[0]);
  if (role) void startGuildChat(guild, 'applies', { words: { name: nameOf(role) } });
});

const lastVisitOf = oneForEach((_role: Role) => ({ last: Number.NEGATIVE_INFINITY }));
characterEvents.becomesReady.add('gossip', (role) => {
  const guild = guildOf(role);
  if (!guild) return;
  alreadyDiscussed(guild);
  if (svrTime() - lastVisitOf(role).last > GREET_AGAIN_MS)
    void startGuildChat(guild, 'comes', { words: { name: nameOf(role) } });
});
characterEvents.leaves.add('gossip', (role) => {
  lastVisitOf(role).last = svrTime();
});
