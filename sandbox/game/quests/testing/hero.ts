/*
 * Drives a character through quests for tests, with the requests of a client for actions and GM
 * orders for movement and strength. create makes the character over one connection and hands over
 * to logIn, which opens the one that the hero keeps. take and handIn go to the NPC before they
 * ask; doQuest goes to the goal and repeats gather or fight until the server's messages report
 * completion. Game time moves with pass, which the methods call so that the server can react.
 */
import { expect, vi } from 'vitest';
import { SkillStatus } from '../../../../src/core/constants/codes.ts';
import { TASK_STATUS } from '../../../../src/core/record/quests.ts';
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import type { NpcRow } from '../../../../src/core/tables/rows.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { grids } from '../../../content/maps.ts';
import type { GroundRow } from '../../../tables/monsters.ts';
import type { QuestRow } from '../../../tables/quests.ts';
import { tables } from '../../../tables/tables.ts';
import type { Place, Role } from '../../characters/role.ts';
import { accounts, issueToken } from '../../login/accounts.ts';
import { GroundItem } from '../../world/beings/items-and-traps.ts';
import { Monster } from '../../world/beings/monsters.ts';
import { Plant } from '../../world/beings/plants.ts';
import { regionOf } from '../../world/region.ts';
import { clock, Guest, pass } from '../../world/testing/guest.ts';

const people = () => tables.get(DataFileName.Npc) as readonly NpcRow[];
const grounds = () => tables.get(DataFileName.MonsterPointData) as readonly GroundRow[];

/** Test player who fulfils quests by the rules of the game, but is moved to each goal without walking. */
export class Hero {
  private constructor(
    private readonly account: string,
    readonly guest: Guest,
  ) {}

  /** Creates a warrior, whose basic attack needs no preparation. */
  static async create(account: string, race: number): Promise<Hero> {
    const birth = await Guest.connect();
    await birth.ask(MsgId.C2S_1, { accountId: account, token: issueToken(account) });
    // The name is the account without its first two letters, cut to five: gmann becomes ann.
    await birth.ask(MsgId.C2S_2, { name: account.slice(2, 7), race, vocation: 1 });
    birth.leave();
    return Hero.logIn(account);
  }

  static async logIn(account: string): Promise<Hero> {
    const guest = await Guest.connect();
    await guest.logIn(account);
    await guest.ask(MsgId.C2S_23);
    await pass(0.2, guest);
    return new Hero(account, guest);
  }

  get role(): Role {
    // Looked up anew at each access, and throws if the account has no player.
    return accounts.get(this.account)!.player!.role;
  }

  /** Returns the numbers of the messages that the server sends during `act`. */
  async numbersDuring(act: () => Promise<unknown>): Promise<number[]> {
    const { messageLog: passages } = accounts.get(this.account)!.player!;
    // The last entry marks the start. In an empty log it is undefined, indexOf gives -1, and the
    // slice begins at 0.
    const before = passages.at(-1);
    await act();
    return passages
      .slice(passages.indexOf(before!) + 1)
      .flatMap(({ from, number }) => (from === 'server' ? number : []));
  }

  async goTo({ mapId, x, y }: Place): Promise<void> {
    // The map's grid may not be there yet, so this waits for it for up to 20 seconds.
    await vi.waitFor(() => expect([...grids.keys()]).toContain(mapId), 20_000);
    await this.guest.order(`map,${mapId},${x},${y}`);
    await pass(0.4, this.guest);
  }

  async goToNpc(npcId: string): Promise<void> {
    const npc = people().find(({ id }) => id === npcId);
    // A quest without an NPC leaves the hero in place; the server accepts that too.
    if (npc) await this.goTo({ mapId: npc.mapId, x: npc.initX, y: npc.initY });
  }

  async take({ id, acceptNpcId }: QuestRow) {
    // The server refuses the request more than 10 cells away from the NPC.
    await this.goToNpc(acceptNpcId);
    return this.guest.ask(MsgId.C2S_421, { str: id });
  }

  async handIn({ id, relayNpcId }: QuestRow) {
    await this.goToNpc(relayNpcId);
    return this.guest.ask(MsgId.C2S_422, { str: id });
  }

  /** Ids of all quests that the player was told can be accepted. */
  get offers(): string[] {
    const entries = this.guest.all(MsgId.S2C_4).flatMap(({ taskInfo }) => taskInfo!.canAcceptTasks);
    return [...entries, ...this.guest.all(MsgId.S2C_428).map(({ str }) => str)];
  }

  /** Returns the last message about this quest. */
  newsOf = ({ id }: QuestRow) => this.guest.all(MsgId.S2C_423).findLast((one) => one.id === id);

  /** Goes to the quest's goal, and fights or gathers there until the quest is done. */
  async doQuest(quest: QuestRow): Promise<void> {
    const [word, id = '', x, y] = quest.docmd;
    const isHunt = word === 'monster';
    // A hunt names a monster ground, whose row holds the place; other goals name the map and the
    // cell themselves.
    const place = isHunt ? grounds().find((one) => one.id === id)! : { mapId: id, x: Number(x), y: Number(y) };
    await this.goTo(place);
    const { beings } = regionOf(place.mapId);
    const isWanted = (one: unknown) => (isHunt ? one instanceof Monster && one.row.id === id : one instanceof Plant);
    // Ends on the message that a tick sends, so the quest must have been taken before; without a
    // living target, a second passes for new ones to appear.
    while (this.newsOf(quest)?.status !== TASK_STATUS.TASK_STATE_COMPLETE) {
      const found = [...beings].find((one) => isWanted(one) && !one.isDead);
      if (found instanceof Plant) await this.gather(found.id);
      else if (found instanceof Monster) await this.fight(found);
      else await pass(1, this.guest);
    }
  }

  async gather(str: string): Promise<void> {
    await this.guest.ask(MsgId.C2S_541, { str });
    // The server refuses an end that comes more than 200 ms early, so this must cover the
    // gathering time.
    await pass(3, this.guest);
    await this.guest.ask(MsgId.C2S_542, { str });
    await pass(0.2, this.guest);
  }

  /** Kills a monster with very strong attacks. Revives if the monster has killed the player. */
  private async fight(monster: Monster): Promise<void> {
    const { guest, role } = this;
    await this.goTo({ mapId: monster.region.mapId, ...monster.cellAt(clock.now) });
    for (const word of ['minAttack', 'maxAttack']) await guest.order(`attr,me,${word},9999`);
    while (!monster.isDead) {
      await guest.order('relive');
      await guest.ask(MsgId.C2S_111, { skillId: '10000001', targetId: monster.id, startSing: SkillStatus.Normal });
      await pass(1.6, guest);
    }
    // Takes up only what the monster's region holds for this character, including earlier drops
    // still lying there.
    const finds = [...monster.region.beings].filter((one) => one instanceof GroundItem && one.ownerId === role.id);
    for (const { id } of finds) await guest.ask(MsgId.C2S_55, { id });
    await pass(0.2, guest);
  }
}
