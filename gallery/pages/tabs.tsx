/*
 * Shows tab bars in several settings: two on the page itself, one in a dialog with a frame, and
 * one at the foot of a dialog that leaves the bottom of the screen free. Both dialogs are
 * registered under their ids when the module loads, and the buttons on the page open them by id.
 * Where a bar has a select handler, the handler writes the name of the chosen tab into a label,
 * using the tab's index in a list of names.
 */
import { make } from '../../src/engine/make';
import { BaseDialog } from '../../src/ui/dialogs/base-dialog';
import { dialogs } from '../../src/ui/dialogs/dialogs';
import { LayerManager } from '../../src/ui/dialogs/layer-manager';
import { Column } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { DialogFrame } from '../../src/ui/kit/frame';
import { HubFrame } from '../../src/ui/kit/hub-frame';
import { Label } from '../../src/ui/kit/label';
import { EmptyState, Heading } from '../../src/ui/kit/panel';
import { textColor } from '../../src/ui/kit/theme';
import { MsgManager } from '../../src/ui/messages/msg-manager';
import { RedPointId } from '../../src/ui/red-dots/red-point-id';
import { Tab } from '../../src/ui/widgets/tab';
import { OwnDialog } from '../own-dialog';
import type { Page } from '../page';

/**
 * Used for the bar in the dialog and for the second one on the page. The dialog also finds its
 * heading here by index, so tabs and headings stay in step.
 */
const modes = ['Duel', 'Three against three', 'Guilds', 'Ranking', 'Rewards', 'Shop', 'Record', 'Rules'];

/** Sample dialog with more tabs than fit next to each other. */
class ArenaDlg extends BaseDialog {
  private readonly tabs = make(Tab, {
    tabs: modes.map((text) => ({ text, redPoints: text === 'Rewards' ? [RedPointId.jijin] : [] })),
  });
  private readonly content = make(Label, { look: 'heading' });

  view = () => (
    <DialogFrame title="Arena" tabs={this.tabs} onClose={this.onClickCloseBtn}>
      <Column justify="center" align="center" grow={1}>
        {this.content}
      </Column>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.tabs.bindSelectHandler((index) => {
      this.content.text = modes[index]!;
    });
    // Index 2 is 'Guilds'. Moving that entry in modes means changing this number too, or another
    // tab gets turned off. The callback explains to the player why the tab doesn't open.
    this.tabs.setToggleEnbale(2, false, () => MsgManager.showText('Join a guild first'));
    this.tabs.selectIndex = 0;
  }
}

// Registers a function rather than a dialog, so nothing is built until the dialog is asked for.
// This has to run before showDlgById is called with the same id.
dialogs.add(OwnDialog.arena, () => new ArenaDlg());

/** Sample of a dialog on the main screen: the selected tab of the bottom bar serves as its title, and closes it. */
class RoleDlg extends BaseDialog {
  private readonly tabs = make(Tab, { tabs: ['Gear', 'Enhance', 'Skill', 'Talents', 'War Flag'] });

  /**
   * The column covers the screen except for the lowest 137 units, which stay free for the bar of
   * the main screen.
   */
  view = () => (
    <Column style={{ position: 'absolute', left: 0, right: 0, top: 0, bottom: 137 }}>
      <HubFrame tabs={this.tabs}>
        <EmptyState icon="role" text="The page reaches up to where a title would be" />
        <Button text="Close" onTap={this.onClickCloseBtn} />
      </HubFrame>
    </Column>
  );
}

dialogs.add(OwnDialog.role, () => new RoleDlg());

class Tabs extends Column {
  private readonly asked = make(Tab, { look: 'inner', tabs: ['Potions', 'Scrolls', 'Runes', 'Locked'] });
  private readonly many = make(Tab, { look: 'inner', tabs: modes });
  /**
   * Starts with the name of the first tab because onLoad selects none, so no handler has filled it
   * yet.
   */
  private readonly shown = make(Label, { name: 'shown', color: textColor.vellum.muted, text: 'Potions' });

  view = () => {
    this.gap = 16;
    this.grow = 1;
    return [
      <Heading text="A second bar on a page">{this.shown}</Heading>,
      this.asked,
      <Heading text="More than there is room for" />,
      this.many,
      <Button text="The same in a dialog" onTap={() => LayerManager.showDlgById(OwnDialog.arena)} />,
      <Button text="Above the bottom bar" onTap={() => LayerManager.showDlgById(OwnDialog.role)} />,
      <EmptyState icon="notice" text="What a tab shows would stand here" />,
    ];
  };

  onLoad(): void {
    // Has one name fewer than the bar has tabs. The missing one belongs to 'Locked' at index 3,
    // which is turned off below and answers with its own text, so the lookup in the handler counts
    // on indices 0 to 2.
    const names = ['Potions', 'Scrolls', 'Runes'];
    this.asked.bindSelectHandler((index) => {
      this.shown.text = names[index]!;
    });
    this.asked.setToggleEnbale(3, false, () => {
      this.shown.text = 'Needs level 30';
    });
  }
}

export const page: Page = { title: 'Tabs', place: 14, make: () => <Tabs /> };
