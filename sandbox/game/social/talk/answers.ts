import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { reactions, replies, type Scene, type Topic } from '../../../tables/talk.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import type { Said } from '../chat/say.ts';
import { guildOf } from '../guilds/guilds.ts';
import { type Person, personOf, played } from '../people.ts';
import { Deck } from './deck.ts';
import { nameOf, perform, type } from './stage.ts';
import { type Matter, matterOf } from './topics.ts';

const { CURRENT, WORLD, GUILD, PRIVATE } = CHANNEL_TAG;
/** Where players talk with each other, others break in on so few of their remarks. */
const MANNERS = 0.2;

const decks = new Map(Object.entries(reactions).map(([topic, scenes]) => [topic as Topic, new Deck<Scene>(scenes)]));

/** What others say to all about something that he has said or done. */
export async function reactTo(role: Role, channel: number, { topic, words }: Matter): Promise<void> {
  const guild = channel === GUILD ? guildOf(role) : undefined;
  const cue = { channel, mapId: role.place.mapId, guild, words: { ...words, name: nameOf(role) } };
  await decks.get(topic)!.deal((scene) => perform(scene, cue));
}

/** Who is being answered, with his last words. */
const waiting = new Map<Role, Said>();

const hasCompany = (speaker: Role, channel: number): boolean =>
  played().some((role) => role !== speaker && (channel !== GUILD || guildOf(role) === guildOf(speaker)));

/** One after the other: who says more meanwhile gets an answer to the last of it. */
async function answer(speaker: Role, said: Said): Promise<void> {
  const isBusy = waiting.has(speaker);
  waiting.set(speaker, said);
  if (isBusy) return;
  for (let heard = waiting.get(speaker); heard; heard = waiting.get(speaker)) {
    const matter = matterOf(heard.msg, speaker.place.mapId);
    const isTheirs = matter.topic === 'remark' && hasCompany(speaker, heard.channel) && Math.random() > MANNERS;
    if (!isTheirs) await reactTo(speaker, heard.channel, matter);
    if (waiting.get(speaker) === heard) waiting.delete(speaker);
  }
}

/** How often somebody has whispered about something to somebody. */
const times = new Map<string, number>();

function reply(person: Person, speaker: Role, { msg }: Said): void {
  const { topic, words } = matterOf(msg, speaker.place.mapId);
  const key = [speaker.id, person.id, topic].join();
  const time = times.get(key) ?? 0;
  times.set(key, time + 1);
  const choice = replies[person.temper][topic];
  const cue = { channel: PRIVATE, target: speaker, words: { ...words, name: nameOf(speaker) } };
  void type(person, choice[time % choice.length]!, cue);
}

moments.speaks.add('answers', (speaker, said) => {
  if (personOf(speaker.id)) return;
  const person = said.target && personOf(said.target.id);
  if (person) reply(person, speaker, said);
  else if (said.channel === WORLD || said.channel === CURRENT || said.channel === GUILD) void answer(speaker, said);
});
