import { create } from '@bufbuild/protobuf';
import { CopyMapMonsterSchema, CopyMapViewPlayerSchema } from '../../proto/generated/index';
import { EventCenter } from '../../src/core/events/event-center';
import { GlobalData } from '../../src/core/record/global-data';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { setTable } from '../../src/core/tables/testing';
import { FubenView } from '../../src/dungeon/run/fuben-view';
import { stage } from '../../src/engine/game';
import { MsgId } from '../../src/net/message-proto';
import type { Scene } from '../scene';
import { openSpectacle } from './effects';

const MAP = 'f2001';
const BOSSES = ['B200101', 'B200102', 'B200103'];
const PARTY = ['Maud', 'Isolde', 'Tamsin', 'Sable', 'Corin'];
/** Frames between two messages about the party. */
const NEWS = 30;

function tellOfParty(index: number): void {
  const players = PARTY.map((name, i) => ({
    playerMsg: { id: `fighter${i}`, name, lv: 30, vocation: 1 + i, race: 1, currHp: 900 - (index % 800), maxHp: 1000 },
  }));
  const party = create(CopyMapViewPlayerSchema, { players, dis: PARTY.map(() => 0), leaderId: 'fighter0' });
  EventCenter.instance.emit(MsgId.S2C_320, 0, party);
}

function ours() {
  const fight = openSpectacle();
  setTable(DataFileName.MapConfig, [{ id: MAP, special: 1 }]);
  setTable(DataFileName.FubenConfig, [{ id: MAP, isShow: 2, boss: BOSSES }]);
  setTable(
    DataFileName.MonsterData,
    BOSSES.map((id) => ({ id, name: id, monsteHead: '' })),
  );
  const before = GlobalData.playerData.curMapId;
  GlobalData.playerData.curMapId = MAP;
  const view = new FubenView();
  stage.addChild(view.node);
  view.refresh();
  const bossInfo = BOSSES.map((tId) => ({ tId, death: 0 }));
  const run = create(CopyMapMonsterSchema, { bossInfo, leftime: 900_000 });
  EventCenter.instance.emit(MsgId.S2C_321, 0, run);
  return {
    ...fight,
    frame(index: number) {
      if (index % NEWS === 0) tellOfParty(index);
      fight.frame(index);
    },
    end() {
      view.destroy();
      GlobalData.playerData.curMapId = before;
      fight.end();
    },
  };
}

/** What a run shows over the world costs next to nothing while five fight. The fight itself is what that is measured by. */
export const fightInDungeon: Scene = {
  name: 'fight with effects, in a dungeon',
  limit: 1.1,
  ours,
  bare: openSpectacle,
};
