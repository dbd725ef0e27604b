/*
 * Follows the announcement of new skills through a fight, its end, an injury and a second fight.
 * Dialogs and the fighting state are replaced by mocks, and time is advanced by hand.
 */
import { expect, test, vi } from 'vitest';
import { provideServices } from '../../core/declare-services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { uiServices } from '../../ui/services';
import { passSeconds } from '../../world/things/testing';
import { SkillManager } from '../skills/skill-manager';
import { SkillNews } from './skill-news';

const { NewSkillDlg } = DialogName;

test('new skills are shown together, once, after the fight, until the player is attacked', () => {
  const open = new Set<string>();
  // Records the name instead of opening anything, so that isOpened below answers as if the dialog
  // were there.
  const showDlg = vi.spyOn(LayerManager, 'showDlgById').mockImplementation((name) => void open.add(name));
  const closeDlg = vi.fn();
  LayerManager.instance = { closeDlg, isOpened: (name: string) => open.has(name) } as never;
  const isFighting = vi.fn(() => true);
  provideServices(uiServices, { isFighting });
  SkillNews.getInstance();
  const learn = (id: number) => {
    SkillManager.getInstance().newSkillIds.push(id);
    EventCenter.instance.emit(EventType.SKILL_CHANGE_UP);
  };
  learn(10002);
  learn(10003);
  passSeconds(1);
  expect(showDlg).not.toHaveBeenCalled();
  isFighting.mockReturnValue(false);
  passSeconds(1);
  // Another change while the dialog counts as open, which is then marked as closed. Neither may
  // cause a second showing, so exactly one call with both ids is expected.
  EventCenter.instance.emit(EventType.SKILL_CHANGE_UP);
  open.clear();
  passSeconds(5);
  expect(showDlg.mock.calls).toEqual([[NewSkillDlg, [10002, 10003]]]);
  EventCenter.instance.emit(EventType.SELF_INJURY, 0, {} as never);
  expect(closeDlg).toHaveBeenCalledWith(NewSkillDlg);

  isFighting.mockReturnValue(true);
  learn(10004);
  // Emptied before the fight ends, so nothing is left to announce. The single call counted below
  // is the one from the first fight.
  SkillManager.getInstance().newSkillIds.length = 0;
  isFighting.mockReturnValue(false);
  passSeconds(5);
  expect(showDlg, 'he has looked at it himself meanwhile').toHaveBeenCalledOnce();
});
