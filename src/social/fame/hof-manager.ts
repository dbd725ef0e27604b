import { ShortcutBtnType } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import type { Body } from '../../net/bodies';
import { look } from '../../net/look';
import { MsgId } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { type FameRow, Feat, fameTable } from './tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** A record of the hall of fame is another one. */
    HOF_UPDATE: [];
  }
}

export type FameRecord = Body<'MingRenTangInfo'>;
/** Something that one can be the first to do, and how it stands with that. */
export type Fame = FameRow & { info: FameRecord };

/** What a record is to the player. Any other state: others have done it. */
export const FameState = { Open: 1, Claimable: 2, Claimed: 3 } as const;
/** The kinds of deeds whose records each class has for itself. */
export const Local = { Level: 0, Normal: 1 } as const;

const KINDS = [Feat.Level, Feat.Dungeon, Feat.Heroic, Feat.Raid];
const { HOF } = ShortcutBtnType;

const isClaimable = ({ info }: Fame): boolean => info.state === FameState.Claimable;

/** The firsts of the server: who was it, and what waits for the player. */
export class HofManager extends Singleton {
  readonly heroId = '1000';
  readonly teamId = '1013';
  /** For all classes, then for each of them. */
  readonly normalId = ['1001', '1002', '1003', '1004', '1005', '1006', '1014'] as const;
  readonly levelId = ['1007', '1008', '1009', '1010', '1011', '1012', '1015'] as const;
  /** The records of each tab, by the ids above. */
  readonly hofMapData = new Map<string, Fame[]>();
  /** Where rewards wait: by kind, and by class. */
  hofTabRed: readonly boolean[] = KINDS.map(() => false);
  levelTabRed: readonly boolean[] = this.levelId.map(() => false);
  normalTabRed: readonly boolean[] = this.normalId.map(() => false);
  /** The newest record of his own that he has set in a dungeon: he reads of it when he is out. */
  floatMsg: FameRecord | null = null;
  /** Those of which notices tell. */
  playerFloatMsg: readonly FameRecord[] = [];
  private isLoaded = false;

  override _init(): void {
    this.on.addEvent(EventType.MAP_WILL_CHANGE, (mapId) => this.leaveFor(mapId));
  }

  /** After a lost connection the notices are still on the screen, and have to lead somewhere. */
  onGetHofMsg(): void {
    look(this, MsgId.C2S_621, {}, ({ list }) => {
      const { floatMsg, playerFloatMsg } = this;
      this.initData(list);
      Object.assign(this, { floatMsg, playerFloatMsg });
      EventCenter.instance.emit(EventType.HOF_UPDATE);
    });
  }

  initData(list: readonly FameRecord[]): void {
    this.hofMapData.clear();
    this.floatMsg = null;
    this.playerFloatMsg = [];
    this.isLoaded = true;
    const records = new Map(list.map((record) => [record.id, record]));
    for (const id of [...this.levelId, ...this.normalId, this.heroId, this.teamId]) this.hofMapData.set(id, []);
    for (const row of fameTable.all())
      if (row.ignore !== 1) this.listOf(row)?.push({ ...row, info: records.get(row.id) ?? nobody(row.id) });
    for (const rows of this.hofMapData.values()) sort(rows);
    this.light();
  }

  /** Whoever was the first stays it. */
  updateHofData(code: number, record: FameRecord): void {
    const row = fameTable.get(record.id);
    if (code !== 0 || !row || !this.isLoaded) return;
    const rows = this.listOf(row) ?? [];
    const fame = rows.find(({ id }) => id === record.id);
    if (fame && !fame.info.playerInfo.length) fame.info = record;
    sort(rows);
    this.light();
    const isOwn = record.playerInfo.some(({ playerMsg }) => playerMsg?.id === GlobalData.selfId);
    if (record.state === FameState.Claimable && isOwn) this.tellOf(record);
    EventCenter.instance.emit(EventType.HOF_UPDATE);
  }

  getJobRedList(kind: number): readonly boolean[] | null {
    return { [Local.Level]: this.levelTabRed, [Local.Normal]: this.normalTabRed }[kind] ?? null;
  }

  /** The first tabs on which a reward waits. */
  getSkipTabidx(): { bottomIdx: number; jobIdx: number } {
    const first = (flags: readonly boolean[]) => Math.max(0, flags.indexOf(true));
    const bottomIdx = first(this.hofTabRed);
    return { bottomIdx, jobIdx: first(bottomIdx ? this.normalTabRed : this.levelTabRed) };
  }

  getHofRed(): boolean {
    return this.hofTabRed.includes(true);
  }

  private listOf({ type1, jobLimit }: FameRow): Fame[] | undefined {
    const ids: Readonly<Record<number, string | undefined>> = {
      [Feat.Level]: this.levelId[jobLimit],
      [Feat.Dungeon]: this.normalId[jobLimit],
      [Feat.Heroic]: this.heroId,
      [Feat.Raid]: this.teamId,
    };
    return this.hofMapData.get(ids[type1] ?? '');
  }

  private light(): void {
    const waits = (id: string) => this.hofMapData.get(id)?.some(isClaimable) ?? false;
    this.levelTabRed = this.levelId.map(waits);
    this.normalTabRed = this.normalId.map(waits);
    const ofClasses = [this.levelTabRed, this.normalTabRed].map((flags) => flags.includes(true));
    this.hofTabRed = [...ofClasses, waits(this.heroId), waits(this.teamId)];
    RedPointManager.run('checkHofRed');
  }

  private tellOf(record: FameRecord): void {
    if (GameUtils.isInstanceMap()) {
      this.floatMsg = record;
      return;
    }
    this.playerFloatMsg = [...this.playerFloatMsg.filter(({ id }) => id !== record.id), record];
    note(record.id, () => {
      const [first, ...others] = this.playerFloatMsg;
      this.playerFloatMsg = others;
      return first;
    });
  }

  private leaveFor(mapId: string): void {
    const { floatMsg } = this;
    if (!floatMsg || GameUtils.isInstanceMap(mapId)) return;
    note(floatMsg.id, () => {
      // He may have set a newer one since, in the next dungeon.
      if (this.floatMsg === floatMsg) this.floatMsg = null;
      return floatMsg;
    });
  }
}

/** A button over the main screen. Each leads to one record, and goes with it: the others stay. */
function note(key: string, take: () => FameRecord | undefined): void {
  const open = () => {
    const record = take();
    LayerManager.instance?.removeTipsShortcutBtn(HOF, record?.id ?? key);
    if (record) LayerManager.showDlgById(DialogName.HofTipsDlg, record);
  };
  LayerManager.instance?.addTipsByShortcutBtn(HOF, open, '', 1, false, key);
}

const nobody = (id: string): FameRecord => ({ id, state: FameState.Open, time: 0, playerInfo: [], leaderId: '' });

const sort = (rows: Fame[]): void => void rows.sort((a, b) => (a.id < b.id ? -1 : Number(a.id > b.id)));
