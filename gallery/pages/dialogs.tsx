/*
 * Opens dialogs by name and adds or removes notices through LayerManager, then shows the notices
 * that it holds. The page keeps no list of its own: a button changes the manager, the FLOATING
 * event calls show, and show rebuilds the small buttons from the manager's two lists. Tapping one
 * of these runs the callback stored with the notice.
 */
import { FloatingBtnType, ShortcutBtnType } from '../../src/core/constants/const';
import { EventType } from '../../src/core/events/event-type';
import { MyComponent } from '../../src/core/start/my-component';
import { make } from '../../src/engine/make';
import { DialogName } from '../../src/ui/dialogs/dialog-name';
import { LayerManager } from '../../src/ui/dialogs/layer-manager';
import { Box } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { Label } from '../../src/ui/kit/label';
import { Heading, Panel } from '../../src/ui/kit/panel';
import { textColor } from '../../src/ui/kit/theme';
import { MsgManager } from '../../src/ui/messages/msg-manager';
import '../bag';
import { OwnDialog } from '../own-dialog';
import type { Page } from '../page';

/**
 * Looks the instance up at each call instead of when the module loads. It must exist by the time
 * the page is loaded or a button is tapped.
 */
const layerManager = () => LayerManager.instance!;
const openMail = () => MsgManager.showText('Here your mail would open.');

/** Dialogs that are opened by name, and notices that float over the main screen. */
class Dialogs extends MyComponent {
  /**
   * The minimum height keeps the panel from collapsing while there is no notice.
   */
  private readonly floating = make(Box, { style: { flexWrap: 'wrap', gap: 16, minHeight: 60 } });

  view = () => {
    this.style = { flexDirection: 'column', gap: 20 };
    const one = (text: string, onTap: () => void) => <Button text={text} style={{ width: 317 }} onTap={onTap} />;
    const row = { flexWrap: 'wrap', gap: 24 } as const;
    return [
      <Heading text="Dialogs by name" />,
      <Box style={row}>
        {one('Open the bag', () => layerManager().showDlg(OwnDialog.bag))}
        {one('Open its notes', () => layerManager().showDlg(OwnDialog.bag, 2))}
        {one('Without a view', () => layerManager().showDlg(DialogName.FubenSweepDlg))}
      </Box>,
      <Heading text="What waits for the player" />,
      <Box style={row}>
        {one('Three letters', () => layerManager().addTipsByShortcutBtn(ShortcutBtnType.Mail, openMail, 'MailDlg', 3))}
        {one('A full team', () => layerManager().addFloatingBtn(FloatingBtnType.Fuben, openMail, true, '5 / 5'))}
        {one('Nothing any more', () => {
          // Both kinds are removed by the same types under which the two buttons before this one
          // add them.
          layerManager().removeTipsShortcutBtn(ShortcutBtnType.Mail);
          layerManager().removeFloatingBtn(FloatingBtnType.Fuben);
        })}
      </Box>,
      <Panel style={{ gap: 12 }}>
        <Label color={textColor.vellum.muted} text="The main screen would show:" />
        {this.floating}
      </Panel>,
    ];
  };

  /**
   * Listens first, then draws once by hand, because notices may have been added before this page
   * was opened and their events are past.
   */
  override onLoad(): void {
    this.on.addEvent(EventType.FLOATING, this.show, this);
    this.show();
  }

  /**
   * Destroys the old buttons and builds new ones from the present lists, team notices before mail.
   * With both lists empty, nothing is left.
   */
  private show(): void {
    for (const node of this.floating.node.nodes) node.destroy();
    this.floating.children = [
      ...layerManager().floatingBtns.map(({ rich, cb }) => <Button text={`Team ${rich}`} size="small" onTap={cb} />),
      ...layerManager().noticesWithButton.map(({ count, cb }) => (
        <Button text={`Mail ${count}`} size="small" onTap={cb} />
      )),
    ];
  }
}

export const page: Page = { title: 'Dialogs', place: 30, make: () => <Dialogs /> };
