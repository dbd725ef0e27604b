import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import type { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { QuestionRow } from '../../ui/turns/question-row';
import { forCamp } from '../tasks/npc-talk';
import { TaskStore } from '../tasks/task-store';
import type { GuideGroupRow } from './guide-tables';
import { findTarget } from './targets';

const occasions: Readonly<Record<string, (what: string, state: string) => boolean>> = {
  level: (level) => GlobalData.playerData.level >= Number(level),
  task: (id, status) => TaskStore.getTaskStatus(forCamp(id)) === Number(status),
  system: (id) => services.isOpenById(id),
  /** He has found one, and the place where it is good for something is open to him. */
  thing: (tempId, system) => services.getAllItemCountById(tempId) > 0 && (!system || services.isOpenById(system)),
  /** What he says to it. */
  question: (button) => QuestionRow.instance?.question?.button === button,
  /** The name of a control, on whatever page; perhaps what he must have found to be told of it. */
  seen: (name, thing) => (!thing || services.getAllItemCountById(thing) > 0) && !!findTarget(name)?.area,
  dialog: (name) => !!LayerManager.instance?.isOpened(name as DialogName),
};

/** An occasion as the tables name it: its kind, and what belongs to it. */
export const isNow = ([kind = '', what = '', state = '']: readonly string[]): boolean =>
  !!occasions[kind]?.(what, state);

/** Whether it is the moment for a group. */
export const isItsMoment = ({ trigger, lvlimit }: Readonly<GuideGroupRow>): boolean =>
  GlobalData.playerData.level <= lvlimit && isNow(trigger);
