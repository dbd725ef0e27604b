import { CmdUtils, type Command } from '../../core/cmd-utils';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { isCommandAvailable } from '../../ui/dialogs/functions';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { AUTOMOVE_TYPE } from '../../world/geometry/thing-const';
import { PlayerControl } from '../../world/player/player-control';
import { spotTable } from '../../world/travel/zone-map/map-tables';
import { mainTabs } from '../bottom/tabs';
import { TaskManager } from '../tasks/task-manager';
import { type GuideRow, teacherTable } from './guide-table';
import { reasonOf } from './reasons';

/** This one leads to a teacher. */
const TEACHER = 'zhiyin005';

const isOfClans = () => GlobalData.playerData.camp === 2;

const wayOf = ({ tiaozhuan, tiaozhuan1 }: GuideRow): readonly string[] =>
  isOfClans() && tiaozhuan1.length ? tiaozhuan1 : tiaozhuan;

/** Whether it can help him now: the function is open, and what it leads to is there. */
export function canHelp(row: GuideRow): boolean {
  if (row.system && !services.isOpenById(row.system)) return false;
  if (reasonOf(row) === '') return false;
  const way = wayOf(row);
  const view = way[0] === 'switch' && mainTabs[Number(way[1])]?.view;
  return view ? !!dialogs.get(view) : row.id === TEACHER || isCommandAvailable(way);
}

/** Sends him there. `leave` runs before, when it leads to another screen or place. */
export function follow(row: GuideRow, leave: () => void): void {
  const way = wayOf(row);
  const [word, index = '0', page = '0'] = way;
  if (word) leave();
  if (word === 'switch') {
    EventCenter.instance.emit(EventType.SWITCH_MAIN_VIEW, { index: Number(index), parIndex: Number(page) });
  } else if (word === 'goto') goHunting();
  else if (word) CmdUtils.doCmdOption(way);
  if (row.id === TEACHER) findTeacher();
}

/** To the hunting grounds, or to the one that goes with his last main quest. `then` is what he does there. */
export function goHunting(then?: Command): void {
  if (services.isOpenById('so_tuijianguaji') && dialogs.get(DialogName.TuiJianGuaJi)) {
    LayerManager.showDlgById(DialogName.TuiJianGuaJi);
    return;
  }
  const spot = spotTable.get(TaskManager.getLastFinishMainTaskCfg()?.monsterPoint ?? '');
  if (!spot) {
    MsgManager.showErrorText('No rec. AFK spots');
    return;
  }
  const [mapId, x, y] = spot.zuobiao;
  const pars = [mapId, Number(x), Number(y)] as const;
  if (then && PlayerControl.getInstance().huntsAt(...pars)) return;
  PlayerControl.startAutoMoveToMap(...pars, AUTOMOVE_TYPE.move_to_pos, then ?? { cmd: 'goto', pars });
}

/** The one for his level. */
function findTeacher(): void {
  const { level } = GlobalData.playerData;
  const teachers = teacherTable.all();
  const teacher = teachers.findLast(({ needLv }) => needLv <= level) ?? teachers[0];
  if (teacher) CmdUtils.doCmdOption(['npc', isOfClans() ? teacher.npcId1 : teacher.npcId]);
  LayerManager.instance?.closeDlg(DialogName.BianQiangDlg);
}
