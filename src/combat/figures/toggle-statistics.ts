import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import type { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { HurtTongJi } from './hurt-tong-ji';
import { HurtTongMuZhuangJi } from './hurt-tong-mu-zhuang-ji';

/** Adds a panel to the main screen, or removes it if it is there already. Used by GM commands. */
function togglePanel<View extends BaseView>(type: new () => View, create: () => View): void {
  const bar = LayerManager.instance?.BottomLayer.node.find(DialogName.MainUI)?.find('bottom');
  const main = bar?.parentNode;
  const shown = main?.nodes.find((node) => node.getComponent(type));
  if (shown) shown.destroy();
  if (shown || !main) return;
  const panel = create();
  main.addChild(panel.node);
  // Above the buttons, and below the views that open over the main screen.
  panel.node.siblingIndex = bar.siblingIndex;
}

/** Shows or hides the panel with the damage statistics of the group. */
export const toggleStatistics = (): void =>
  togglePanel(HurtTongJi, () => {
    HurtTongJi.cacheHurtState.clear();
    HurtTongJi.cacheCureState.clear();
    const panel = new HurtTongJi();
    panel.on.handleMessage(MsgId.S2C_340, (body) => panel.refresh(body));
    return panel;
  });

/** Shows or hides the panel with the damage to a training dummy. */
export const toggleDummyStatistics = (): void =>
  togglePanel(HurtTongMuZhuangJi, () => {
    const panel = make(HurtTongMuZhuangJi, { style: { position: 'absolute', right: 96, top: 200 } });
    panel.init(true);
    return panel;
  });
