/*
 * Measures what dungeon displays add to the cost of a fight with effects. Both scenes wrap that
 * fight: they send their own messages first and then let the fight draw the frame, so changes show
 * in the same frame. The bare side is the plain fight, so the ratio covers just the added display.
 * Messages go straight into the game's event center, without a server. The map id and the current
 * loot are shared state, which each scene has to put back or end.
 */
import { create } from '@bufbuild/protobuf';
import {
  AllocationLogSchema,
  CopyMapMonsterSchema,
  CopyMapViewPlayerSchema,
  LAItemInfoSchema,
} from '../../proto/generated/index';
import { EventCenter } from '../../src/core/events/event-center';
import { GlobalData } from '../../src/core/record/global-data';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { setTable } from '../../src/core/tables/testing';
import { currentLoot } from '../../src/dungeon/loot/current-loot';
import { FubenView } from '../../src/dungeon/run/fuben-view';
import { stage } from '../../src/engine/game';
import { MsgId } from '../../src/net/message-proto';
import { messages } from '../../src/net/messages';
import { DialogName } from '../../src/ui/dialogs/dialog-name';
import { LayerManager } from '../../src/ui/dialogs/layer-manager';
import { samples } from '../../src/ui/dialogs/samples';
import '../../src/dungeon/loot/samples';
import type { Scene } from '../scene';
import { openFightWithEffects } from './effects';

const DUNGEON_ID = 'f2001';
const BOSSES = ['B200101', 'B200102', 'B200103'];
const PARTY = ['Maud', 'Isolde', 'Tamsin', 'Sable', 'Corin'];
/** Frames between two messages about the team. */
const TEAM_MESSAGE_FRAMES = 30;
/** Frames between two bids. */
const BID_FRAMES = 60;

function sendTeam(index: number): void {
  // Health falls by 30 with each message, from 900 at frame 0 to 870 at frame 30, so the team
  // display gets new values each time.
  const players = PARTY.map((name, i) => ({
    playerMsg: { id: `fighter${i}`, name, lv: 30, vocation: 1 + i, race: 1, currHp: 900 - (index % 800), maxHp: 1000 },
  }));
  const party = create(CopyMapViewPlayerSchema, { players, dis: PARTY.map(() => 0), leaderId: 'fighter0' });
  EventCenter.instance.emit(MsgId.S2C_320, 0, party);
}

function openGameVersion() {
  const fight = openFightWithEffects();
  setTable(DataFileName.MapConfig, [{ id: DUNGEON_ID, special: 1 }]);
  setTable(DataFileName.FubenConfig, [{ id: DUNGEON_ID, isShow: 2, boss: BOSSES }]);
  setTable(
    DataFileName.MonsterData,
    BOSSES.map((id) => ({ id, name: id, monsteHead: '' })),
  );
  // Must come after the fight is opened, because openFight sets the map id itself and would
  // overwrite the dungeon's. The tables and the id are in place before the view is created.
  const before = GlobalData.playerData.curMapId;
  GlobalData.playerData.curMapId = DUNGEON_ID;
  const view = new FubenView();
  stage.addChild(view.node);
  view.refresh();
  const bossInfo = BOSSES.map((tId) => ({ tId, death: 0 }));
  const run = create(CopyMapMonsterSchema, { bossInfo, leftime: 900_000 });
  // Sent once the view exists; an event emitted earlier would find no view to receive it.
  EventCenter.instance.emit(MsgId.S2C_321, 0, run);
  return {
    ...fight,
    frame(index: number) {
      if (index % TEAM_MESSAGE_FRAMES === 0) sendTeam(index);
      fight.frame(index);
    },
    end() {
      view.destroy();
      GlobalData.playerData.curMapId = before;
      fight.end();
    },
  };
}

/** The display of a dungeon run over the world, while five players fight. Compared with the same fight without it. */
export const fightInDungeon: Scene = {
  name: 'fight with effects, in a dungeon',
  limit: 1.1,
  ours: openGameVersion,
  bare: openFightWithEffects,
};

function sendMessage(id: typeof MsgId.S2C_205 | typeof MsgId.S2C_208, body: object): void {
  messages.deliver(id, body);
  EventCenter.instance.emit(id, ...([0, body] as never));
}

/** One of the players raises the bid. */
function sendBid(index: number): void {
  const { members, groups, live } = currentLoot.loot!;
  // Works only for multiples of BID_FRAMES, as a fraction would find no member or piece. Frame 240
  // is bid 4, so row 1. The live group needs at least three pieces.
  const row = (index / BID_FRAMES) % 3;
  const { id, name } = members[(index / BID_FRAMES) % members.length]!;
  const piece = groups[live]!.pieces[row]!;
  const playerBid = [{ playerMsg: { id, name }, bidNum: index }];
  sendMessage(
    MsgId.S2C_205,
    create(AllocationLogSchema, { playerName: name, itemId: piece.item!.tempId, bidNum: index }),
  );
  // Copies the piece and replaces its bids, so the loot's own object isn't changed here.
  sendMessage(MsgId.S2C_208, create(LAItemInfoSchema, { ...piece, playerBid, index: row } as object));
}

/**
 * A fight while loot is given away: the open loot dialog may add at most a tenth to the time. Compared with the fight
 * alone.
 */
export const fightUnderLoot: Scene = {
  name: 'fight with effects, under open loot',
  limit: 1.1,
  ours() {
    const fight = openFightWithEffects();
    // The sample runs before the dialog opens, and sendBid needs currentLoot.loot from frame 0 on.
    samples.get(DialogName.FubenRewardDlg)!();
    LayerManager.showDlgById(DialogName.FubenRewardDlg);
    return {
      ...fight,
      frame(index) {
        if (index % BID_FRAMES === 0) sendBid(index);
        fight.frame(index);
      },
      end() {
        currentLoot.endSharing();
        fight.end();
      },
    };
  },
  bare: openFightWithEffects,
};
