import './samples';
import { GlobalData } from '../core/record/global-data';
import { honestly } from '../net/pretend';
import { BaseDialog } from '../ui/dialogs/base-dialog';
import { DialogName } from '../ui/dialogs/dialog-name';
import { dialogs } from '../ui/dialogs/dialogs';
import { LayerManager } from '../ui/dialogs/layer-manager';
import { samples } from '../ui/dialogs/samples';
import { giveOrder } from '../ui/gm/orders';

/** Words for whoever builds a screen, in the console of his browser and for scripts: `game.open('SetDlg')`. */
export const tools = {
  /** Opens a dialog by its name. Without parameters it gets those of its first sample, if it has any, and shows what is true. */
  open(name: string, params: unknown = honestly(() => samples.get(name as DialogName)?.()[0])): void {
    if (!dialogs.get(name as DialogName)) throw new Error(`Nobody has registered a dialog "${name}".`);
    LayerManager.showDlgById(name as DialogName, params);
  },

  /** Gives an order to the game, as the GM dialog does: `game.order('addmoney,250')`. */
  order(text: string): void {
    if (GlobalData.playerData.gm <= 0) throw new Error('This character may give no orders. Ava may: /?account=ava');
    giveOrder(text);
  },

  /** All dialogs that there are, each as often as it has samples. */
  dialogs: (): [name: DialogName, sample: number][] =>
    dialogs
      .entries()
      .filter(([name]) => name !== DialogName.MainUI && isDialog(name))
      .flatMap(([name]) => (samples.get(name)?.() ?? [undefined]).map((_, i) => [name, i] as [DialogName, number])),

  /** Opens one of those, and closes all others. */
  show(name: DialogName, sample: number): void {
    // One that closes may open another.
    for (let i = 0; i < 3; i++) for (const other of othersThan(name)) LayerManager.instance?.closeDlg(other);
    tools.open(name, samples.get(name)?.()[sample]);
  },
};

const othersThan = (name: DialogName): DialogName[] =>
  LayerManager.instance?.openDialogs.filter((other) => other !== name && other !== DialogName.MainUI) ?? [];

/** Views are registered as well, and stand in dialogs. */
export function isDialog(name: DialogName): boolean {
  const view = dialogs.get(name)?.();
  view?.destroy();
  return view instanceof BaseDialog;
}

type AppTools = typeof tools;

declare module '../engine/spy' {
  interface Tools extends AppTools {}
}
