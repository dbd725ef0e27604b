import { combatServices } from '../../combat/services';
import { answer } from '../../core/questions';
import { mainScene } from '../../core/start/main';
import { startup } from '../../core/start/main-manager';
import { gmWords } from '../../ui/gm/gm-words';
import { GuideManager } from './guide-manager';
import { GuideView } from './guide-view';

mainScene.add('GuideView', { layer: 'ToastLayer', create: () => new GuideView() });
startup.add('GuideManager', { on: 'ENTER_GAME', step: 2, start: () => GuideManager.getInstance() });

answer(combatServices, {
  manualTriggerGuide: (group, replaces) => GuideManager.getInstance().manualTriggerGuide(group, replaces),
});

gmWords.add('showguide', { match: 'part', run: (id) => GuideManager.getInstance().showGuideView(id.trim()) });
gmWords.add('guide,reset', { match: 'input', run: () => GuideManager.getInstance().reset() });
