/*
 * Shows the player's name, level and money, and offers three ways to the GM dialog: directly, by a
 * command, and by a link in a rich text. The switch changes the `gm` value in the global player
 * data, which the page and the rest of the game share. The labels follow that data through events.
 */
import { CmdUtils } from '../../src/core/cmd-utils';
import { EventType } from '../../src/core/events/event-type';
import { HtmlUtils } from '../../src/core/html-utils';
import { GlobalData } from '../../src/core/record/global-data';
import { MyComponent } from '../../src/core/start/my-component';
import { make } from '../../src/engine/make';
import { DialogName } from '../../src/ui/dialogs/dialog-name';
import { LayerManager } from '../../src/ui/dialogs/layer-manager';
import { Row } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { Switch } from '../../src/ui/kit/form';
import { Icon } from '../../src/ui/kit/icon';
import { Label } from '../../src/ui/kit/label';
import { Heading, Panel } from '../../src/ui/kit/panel';
import { textColor } from '../../src/ui/kit/theme';
import { MyRichText } from '../../src/ui/links/my-rich-text';
import { RedPointComp } from '../../src/ui/red-dots/red-point-comp';
import { RedPointId } from '../../src/ui/red-dots/red-point-id';
import type { Page } from '../page';

/**
 * Carries the same two words as the command button below, `open` and `GmDlg`, but joined by a
 * comma in one string.
 */
const link = HtmlUtils.addClickHtml('a link of the server', 'tv', 'open,GmDlg', textColor.ink.link);

/** The GM dialog, and the ways to open it. They do nothing for players without the permission. */
class Gm extends MyComponent {
  private readonly who = make(Label, { name: 'who', look: 'heading' });
  /**
   * Shows `money`, although the label is named `gold`. The field `gold` of the player data goes
   * into the label for diamonds.
   */
  private readonly money = make(Label, { name: 'gold', look: 'heavy' });
  private readonly diamonds = make(Label, { name: 'diamonds', look: 'heavy' });

  view = () => {
    this.style = { flexDirection: 'column', gap: 20 };
    return [
      <Panel>
        <Row gap={10}>
          {this.who}
          <Icon icon="coins" size={36} style={{ marginLeft: 'auto' }} />
          {this.money}
          <Icon icon="diamonds" size={36} />
          {this.diamonds}
        </Row>
      </Panel>,
      <Heading text="An operator's account">
        <Switch name="operator" on={GlobalData.playerData.gm > 0} onChange={(on) => this.setOperator(on)} />
      </Heading>,
      <Button
        text="Open the GM dialog"
        look="primary"
        onTap={() => LayerManager.instance!.showDlg(DialogName.GmDlg)}
      />,
      <Button text="Open it by a command" onTap={() => CmdUtils.doCmdOption(['open', 'GmDlg'])} />,
      <MyRichText isOfServer text={`Or take ${HtmlUtils.addUnderline(link)}.`} />,
      <Button name="Funds" text="Funds">
        <RedPointComp redPointIdList={[RedPointId.jijin]} />
      </Button>,
    ];
  };

  override onLoad(): void {
    // Both events lead to the same method, which writes all labels anew. The call after the loop
    // is needed because events only tell of later changes; without it the labels would stay empty
    // until the first one.
    for (const event of [EventType.ATTR_CHANGE, EventType.NAME_CHANGE] as const)
      this.on.addEvent(event, this.show, this);
    this.show();
  }

  /**
   * Stores 1 or 0, which fits the test `gm > 0` that sets the switch when the page is built.
   */
  private setOperator(isOperator: boolean): void {
    GlobalData.playerData.gm = Number(isOperator);
  }

  private show(): void {
    const { name, level, money, gold } = GlobalData.playerData;
    this.who.text = `${name} · level ${level}`;
    // Adds separators to large amounts, so 48200 is written as 48,200, whatever the language of
    // the browser.
    this.money.text = money.toLocaleString('en');
    this.diamonds.text = gold.toLocaleString('en');
  }
}

export const page: Page = { title: 'GM', place: 32, make: () => <Gm /> };
