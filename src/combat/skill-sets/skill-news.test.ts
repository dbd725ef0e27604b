import { expect, test, vi } from 'vitest';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { answer } from '../../core/questions';
import { GlobalData } from '../../core/record/global-data';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { pass } from '../../world/things/testing';
import { combatServices } from '../services';
import { SkillManager } from '../skills/skill-manager';
import { SkillNews } from './skill-news';

const own = vi.hoisted(() => ({ IsCombat: true, isDead: () => false }));
vi.mock('../own', () => ({ ownPlayer: () => own }));

test('new skills are shown together, once, when the fight and the feast are over and nothing else is open, until he is attacked', () => {
  const [showDlg, closeDlg] = [vi.fn(), vi.fn()];
  const isOpened = vi.fn(() => false);
  const layers = { showDlg, closeDlg, isOpened, topDialog: {} as object | undefined };
  LayerManager.instance = layers as never;
  const isCelebrating = vi.fn(() => false);
  answer(combatServices, { isCelebrating });
  SkillNews.getInstance();
  for (const id of [10002, 10003]) {
    SkillManager.getInstance().newSkillIds.push(id);
    EventCenter.instance.emit(EventType.SKILL_CHANGE_UP);
  }
  pass(2);
  own.IsCombat = false;
  pass(2);
  expect(showDlg).not.toHaveBeenCalled();
  layers.topDialog = undefined;
  isCelebrating.mockReturnValue(true);
  pass(2);
  expect(showDlg).not.toHaveBeenCalled();
  isCelebrating.mockReturnValue(false);
  isOpened.mockReturnValue(true);
  pass(2);
  expect(showDlg).not.toHaveBeenCalled();
  isOpened.mockReturnValue(false);
  pass(2);
  EventCenter.instance.emit(EventType.SKILL_CHANGE_UP);
  pass(2);
  expect(showDlg.mock.calls).toEqual([['NewSkillDlg', [10002, 10003]]]);

  const changeBuffs = () => EventCenter.instance.emit(EventType.UPDATE_BUFF, GlobalData.selfId, []);
  changeBuffs();
  expect(closeDlg).not.toHaveBeenCalled();
  own.IsCombat = true;
  changeBuffs();
  expect(closeDlg).toHaveBeenCalledWith('NewSkillDlg');
});
