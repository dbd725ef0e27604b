import { expect, test, vi } from 'vitest';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { pass } from '../../world/things/testing';
import { SkillManager } from '../skills/skill-manager';
import { SkillNews } from './skill-news';

const own = vi.hoisted(() => ({ IsCombat: true, isDead: () => false }));
vi.mock('../own', () => ({ ownPlayer: () => own }));

test('new skills are shown together, once, when the fight is over and nothing else is open', () => {
  const showDlg = vi.fn();
  const layers = { showDlg, topDialog: {} as object | undefined };
  LayerManager.instance = layers as never;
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
  pass(2);
  EventCenter.instance.emit(EventType.SKILL_CHANGE_UP);
  pass(2);
  expect(showDlg.mock.calls).toEqual([['NewSkillDlg', [10002, 10003]]]);
});
