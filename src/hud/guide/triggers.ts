import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import type { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { QuestionRow } from '../../ui/turns/question-row';
import { textForCamp } from '../tasks/npc-talk';
import { TaskStore } from '../tasks/task-store';
import type { GuideGroupRow } from './guide-tables';
import { findTarget } from './targets';

const guideTriggers: Readonly<Record<string, (what: string, state: string) => boolean>> = {
  level: (level) => GlobalData.playerData.level >= Number(level),
  task: (id, status) => TaskStore.getTaskStatus(textForCamp(id)) === Number(status),
  system: (id) => services.isOpenById(id),
  /** The character has found the item, and the feature that uses the item is unlocked. */
  thing: (tempId, system) => services.getAllItemCountById(tempId) > 0 && (!system || services.isOpenById(system)),
  /** A question with this text on its button is open. */
  question: (button) => QuestionRow.instance?.question?.button === button,
  /** A control with this name is visible, on any page. `thing`: item that the character must have found before. */
  seen: (name, thing) => (!thing || services.getAllItemCountById(thing) > 0) && !!findTarget(name)?.area,
  dialog: (name) => !!LayerManager.instance?.isOpened(name as DialogName),
};

/** Whether a trigger holds. Tables name its kind and its parameters. */
export const isTriggered = ([kind = '', what = '', state = '']: readonly string[]): boolean =>
  !!guideTriggers[kind]?.(what, state);

/** Whether a group can be shown now, by its trigger and the character's level. */
export const isGroupTriggered = ({ trigger, lvlimit }: Readonly<GuideGroupRow>): boolean =>
  GlobalData.playerData.level <= lvlimit && isTriggered(trigger);
