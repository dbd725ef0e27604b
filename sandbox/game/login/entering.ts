import { ItemIndex } from '../../../src/core/constants/codes.ts';
import type { PartialBody } from '../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { skinKeyOf } from '../../tables/skins.ts';
import type { Role } from '../characters/role.ts';
import type { Player } from '../server/player.ts';

type Items = PartialBody<Answers[8]['items']>;

/**
 * What the login and other players are told of a character. The feature that knows a part replaces its function here.
 */
export const characterData = {
  items: (_role: Role, _container: number): Items => [],
  /** Worn items of a set by slot. An empty slot is an empty object. */
  worn: (_role: Role, _set: number): Items => [],
  skills: (_role: Role): PartialBody<Answers[193]> => ({}),
  skillSets: (_role: Role): PartialBody<Answers[196]> => ({}),
  talents: (_role: Role): PartialBody<Answers[183]> => ({}),
  /** Runes that other players see when they look at the character. */
  runes: (_role: Role): PartialBody<Answers[25]['fuwenList']> => [],
  /** Keys of the character's outfit and title, and all appearances that he has unlocked. */
  skin: ({ record: { race, vocation } }: Role): string => skinKeyOf(race, vocation),
  title: (_role: Role): string => '',
  avatar: (_role: Role): string => '',
  militaryRank: (_role: Role): string => '',
  /** The highest zone that the character has reached in the adventure guide. */
  adventure: (_role: Role): string => '',
  waiGuans: (_role: Role): PartialBody<Answers[4]>['waiGuans'] => [],
  quests: (_role: Role): PartialBody<Answers[4]>['taskInfo'] => undefined,
  /** Attempts at alchemy that are left. */
  alchemy: (_role: Role): PartialBody<Answers[4]> => ({}),
};

/** Body of message 4. The client replaces all of it, so whoever sends it again has to send everything. */
export const describeRecord = (role: Role): PartialBody<Answers[4]> => ({
  ...role.extension,
  ...characterData.alchemy(role),
  taskInfo: characterData.quests(role),
  waiGuans: characterData.waiGuans(role),
  junXianId: characterData.militaryRank(role),
});

/**
 * Sends everything that a character owns and can do, on entering and after a lost connection. The client waits for the
 * last message.
 */
export function sendCharacterData(player: Player): void {
  const { role } = player;
  for (let weidu = 0; weidu < ItemIndex.Max; weidu++) {
    player.push(MsgId.S2C_8, { weidu, items: characterData.items(role, weidu) });
  }
  player.push(MsgId.S2C_193, characterData.skills(role));
  player.push(MsgId.S2C_196, characterData.skillSets(role));
  player.push(MsgId.S2C_183, characterData.talents(role));
  player.push(MsgId.S2C_4, describeRecord(role));
}
