/*
 * Connects the guide to the game as a side effect of being imported. The manager starts on
 * entering the game, and GuideView, in the main scene, looks it up and shows its current step.
 * Other code reaches the manager through services, without importing the guide.
 */
import { combatServices } from '../../combat/services';
import { provideServices } from '../../core/declare-services';
import { mainScene } from '../../core/start/main';
import { startup } from '../../core/start/main-manager';
import { SingletonManager } from '../../core/start/singleton';
import { make } from '../../engine/make';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { gmWords } from '../../ui/gm/gm-words';
import { mainParts } from '../../ui/main-screen/main-parts';
import { uiServices } from '../../ui/services';
import { GuideManager } from './guide-manager';
import { GuideView } from './guide-view';
import { HintSeat } from './hint-seat';

mainScene.add('GuideView', { layer: 'ToastLayer', create: () => new GuideView() });
mainParts.add('HintSeat', { area: 'quests', order: 20, create: () => new HintSeat(), inDungeons: true });
mainParts.add('HintSeatInFight', {
  area: 'offer',
  order: 15,
  // `place` must be set before onLoad(), which stores the seat under that name. With the default,
  // this seat would compete with the one below the quests.
  create: () => make(HintSeat, { place: 'inFight' }),
  inDungeons: true,
});
startup.add('GuideManager', { on: 'ENTER_GAME', step: 2, start: () => GuideManager.getInstance() });

provideServices(uiServices, {
  // The manager may not exist yet; the answer is then false.
  isGuided: () => !!SingletonManager.find(GuideManager)?.hasHintText,
  isBeginning: () => !!SingletonManager.find(GuideManager)?.hasNewcomerSteps,
});
provideServices(combatServices, {
  manualTriggerGuide: (group, replaces) => GuideManager.getInstance().manualTriggerGuide(group, replaces),
});

gmWords.add('showguide', {
  match: 'part',
  run(id) {
    // An open dialog could cover the target, and a hint whose target is covered waits.
    LayerManager.instance?.closeDlg(DialogName.GmDlg);
    GuideManager.getInstance().showGuideView(id.trim());
  },
});
gmWords.add('guide,reset', { match: 'input', run: () => GuideManager.getInstance().resetProgress() });
