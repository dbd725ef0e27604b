import './samples';
import { GlobalData } from '../core/record/global-data';
import { withoutPretending } from '../net/pretend';
import { BaseDialog } from '../ui/dialogs/base-dialog';
import { DialogName } from '../ui/dialogs/dialog-name';
import { dialogs } from '../ui/dialogs/dialogs';
import { LayerManager } from '../ui/dialogs/layer-manager';
import { samples } from '../ui/dialogs/samples';
import { runGmCommand } from '../ui/gm/run-gm-command';

/** Commands for developers, in the browser's console and in scripts: `game.open('SetDlg')`. */
export const debugTools = {
  /**
   * Opens a dialog by its name. Without parameters, those of its first sample are used, but with the game's real data.
   */
  open(name: string, params: unknown = withoutPretending(() => samples.get(name as DialogName)?.()[0])): void {
    if (!dialogs.get(name as DialogName)) throw new Error(`There is no dialog "${name}".`);
    LayerManager.showDlgById(name as DialogName, params);
  },

  /** Runs a GM command, as the GM dialog does: `game.order('addmoney,250')`. */
  order(text: string): void {
    if (GlobalData.playerData.gm <= 0) throw new Error("This character can't use GM commands. Ava can: /?account=ava");
    runGmCommand(text);
  },

  /** Lists all dialogs, with an entry for each of their samples. */
  dialogs: (): [name: DialogName, sample: number][] =>
    dialogs
      .entries()
      .filter(([name]) => name !== DialogName.MainUI && isDialog(name))
      .flatMap(([name]) => (samples.get(name)?.() ?? [undefined]).map((_, i) => [name, i] as [DialogName, number])),

  /** Opens a dialog with one of its samples, and closes all others. */
  show(name: DialogName, sample: number): void {
    // Closing a dialog may open another one.
    for (let i = 0; i < 3; i++) for (const other of otherDialogs(name)) LayerManager.instance?.closeDlg(other);
    debugTools.open(name, samples.get(name)?.()[sample]);
  },
};

const otherDialogs = (name: DialogName): DialogName[] =>
  LayerManager.instance?.openDialogNames.filter((other) => other !== name && other !== DialogName.MainUI) ?? [];

/** Whether a name belongs to a dialog. Views, which are parts of dialogs, are registered as well. */
export function isDialog(name: DialogName): boolean {
  const view = dialogs.get(name)?.();
  view?.destroy();
  return view instanceof BaseDialog;
}

type AppDebugTools = typeof debugTools;

declare module '../engine/inspector' {
  interface DebugTools extends AppDebugTools {}
}
