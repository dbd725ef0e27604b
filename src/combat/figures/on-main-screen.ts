import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import type { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { HurtTongJi } from './hurt-tong-ji';
import { HurtTongMuZhuangJi } from './hurt-tong-mu-zhuang-ji';

/** Puts a panel on the main screen, for whoever tries it out, or takes it away. */
function turn<View extends BaseView>(type: new () => View, create: () => View): void {
  const bar = LayerManager.instance?.BottomLayer.node.find(DialogName.MainUI)?.find('bottom');
  const main = bar?.parentNode;
  const shown = main?.nodes.find((node) => node.getComponent(type));
  if (shown) shown.destroy();
  if (shown || !main) return;
  const panel = create();
  main.addChild(panel.node);
  // Over the buttons, and below the views that open over the main screen.
  panel.node.siblingIndex = bar.siblingIndex;
}

/** The group's figures. */
export const turnFigures = (): void =>
  turn(HurtTongJi, () => {
    HurtTongJi.cacheHurtState.clear();
    HurtTongJi.cacheCureState.clear();
    const panel = new HurtTongJi();
    panel.on.hear(MsgId.S2C_340, (body) => panel.refresh(body));
    return panel;
  });

/** Those of a fight against a dummy. */
export const turnDummyFigures = (): void =>
  turn(HurtTongMuZhuangJi, () => {
    const panel = make(HurtTongMuZhuangJi, { style: { position: 'absolute', right: 96, top: 200 } });
    panel.init(true);
    return panel;
  });
