/*
 * Shows the race picked in the race dialog together with the character's class and the price, and
 * sends the change once the player confirms. `refresh` receives the race id, stores it and fills
 * in the texts; `changeRace` later sends the stored id. The answer to the request leads to a new
 * login, so the popup has no update of its own for the time after the change.
 */
import { GlobalData } from '../../core/record/global-data';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { priceOf, tellShort } from '../../items/widgets/prices';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { netServices } from '../../net/services';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { CostLine } from '../../ui/kit/cost';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Panel } from '../../ui/kit/panel';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { RACE_TOKEN } from './race-token';

/** Popup that asks for confirmation before the character changes the race. */
export class RaceChangeTipDlg extends BaseDialog<number> {
  override kind = 'popup' as const;
  /**
   * Race to change to. It is 0 until `refresh` stores the id with which the popup was opened, and
   * the button sends whatever is stored here.
   */
  private race = 0;
  private readonly lbJob = make(Label, { name: 'lbJob', look: 'heading' });
  private readonly lbVocation = make(Label, { name: 'lbVocation', look: 'heading', color: textColor.vellum.muted });
  private readonly question = make(RichText, { name: 'question', align: 'center' });
  private readonly itemCost = new Column();
  private readonly btnSure = make(Button, {
    name: 'btnSure',
    text: 'Confirm',
    look: 'primary',
    grow: 1,
    onTap: () => this.changeRace(),
    onRefuse: () => tellShort({ id: RACE_TOKEN }),
  });

  view = () => (
    <Popup title="Tip:" onClose={this.onClickCloseBtn} pageStyle={{ alignItems: 'stretch', gap: 18 }}>
      <Label look="caption" color={textColor.vellum.muted} text="Your new race:" align="center" />
      <Row justify="center" gap={14} style={{ marginTop: -10 }}>
        {[this.lbJob, this.lbVocation]}
      </Row>
      {this.question}
      <Panel>
        <RichText look="caption" align="center" text={LanguageConst.raceTransform2} />
      </Panel>
      {this.itemCost}
      <Row>{this.btnSure}</Row>
    </Popup>
  );

  override refresh(race: number): void {
    // An id without a text gives an empty name, so that the word "undefined" can't end up in the
    // label or in the question.
    const name = LanguageConst.race[race] ?? '';
    this.race = race;
    this.lbJob.text = name;
    this.lbVocation.text = LanguageConst.vocation[GlobalData.playerData.vocation] ?? '';
    // The name fills the placeholder of the question, so the player reads the same race name here
    // as in the heading.
    this.question.text = StringUtils.formatStr(LanguageConst.raceTransform1, name);
    const price = priceOf(RACE_TOKEN, 1);
    this.itemCost.replaceChildren(<CostLine text="Cost" costs={[price]} />);
    // The button is active from the exact price upwards: with 1 needed, 1 is enough and 0 is not.
    this.btnSure.active = price.have >= price.need;
  }

  /** Changes the race, and then logs in again, as maps, names and texts depend on the race. */
  private changeRace(): void {
    // The race travels as text, so race 3 is sent as "3". The login belongs in the callback:
    // placed after this call, it would start before the answer to the request.
    sendRequest(this.btnSure, MsgId.C2S_48, { str: `${this.race}` }, () => netServices.loginAnew());
  }
}
