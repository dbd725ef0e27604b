import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import type { NpcRow } from '../../../src/core/tables/rows.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { tables } from '../../tables/tables.ts';
import { characterEvents } from '../characters/events.ts';
import type { Role } from '../characters/role.ts';
import { characterData } from '../login/character-data.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { RareBoss } from '../team/rare/rare-boss.ts';
import { dailyRoundOf } from './daily-round.ts';
import { questbookOf } from './questbook.ts';
import { giveQuestRewards } from './rewards.ts';

const TOO_FAR = addReason(10143, 'Step closer: nobody here knows of it.');

/**
 * Largest distance in cells from which a player can talk to an NPC. On a slow connection, the server's position of the
 * player is far behind.
 */
const TALK_DISTANCE = 10;

characterData.quests = (role) => questbookOf(role).describe(Date.now());

characterEvents.killsMonster.add('quests', ({ monster, killers }) => {
  for (const { role } of killers) {
    characterEvents.performsAction.tell(role, `killed ${monster.row.id}`);
    characterEvents.performsAction.tell(role, `hunted ${monster.region.mapId}`);
    if (monster instanceof RareBoss) characterEvents.performsAction.tell(role, 'felled a rare boss');
    questbookOf(role).giveQuestItems(monster.row.name);
  }
});

on(MsgId.C2S_421, ({ role }, { str }) => {
  const book = questbookOf(role);
  requireNpcNearby(role, book.find(str)?.acceptNpcId);
  const now = Date.now();
  const quest = book.accept(str, now);
  const rest = quest.restAt(now);
  return { strValue: str, intValue: quest.describe(now).status, strValue2: rest ? `${rest}` : '' };
});

/**
 * Hands in a quest, or claims a daily task. All changes are sent before the answer, as the reward may unlock the next
 * quest.
 */
on(MsgId.C2S_422, (player, { str }) => {
  const { role } = player;
  const round = dailyRoundOf(role);
  if (round.has(str)) {
    round.claimTask(str);
    player.push(MsgId.S2C_424, round.describe());
    return { id: str };
  }
  const book = questbookOf(role);
  requireNpcNearby(role, book.find(str)?.relayNpcId);
  const attrs = giveQuestRewards(book.handIn(str), role);
  if (attrs.length) player.push(MsgId.S2C_11, { attrs });
  book.sendChanges(Date.now());
  return { id: str };
});

/** Throws a refusal if the character isn't near this NPC. Some quests have no NPC. */
function requireNpcNearby({ place }: Role, npcId: string | undefined): void {
  const people = (tables.get(DataFileName.Npc) ?? []) as readonly NpcRow[];
  const npc = people.find(({ id }) => id === npcId);
  const isNear = npc?.mapId === place.mapId && Math.hypot(npc.initX - place.x, npc.initY - place.y) <= TALK_DISTANCE;
  if (npc && !isNear) refuse(TOO_FAR);
}
