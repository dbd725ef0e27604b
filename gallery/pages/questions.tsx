/*
 * Opens each kind of dialog that asks, informs or offers a choice, and writes the player's reply
 * beside the heading. Most buttons go through `ask`, which turns two texts into the callbacks that
 * `PopManager` expects. Rules, selections and the table take their content from the configuration
 * tables when the button is tapped. The table dialog is registered as this module loads, so that
 * it can be opened by name like the others.
 */
import { POP_CHECK_CONST } from '../../src/core/constants/const';
import { ConfigManager } from '../../src/core/tables/config-manager';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { make } from '../../src/engine/make';
import { DialogName } from '../../src/ui/dialogs/dialog-name';
import { dialogs } from '../../src/ui/dialogs/dialogs';
import { LayerManager } from '../../src/ui/dialogs/layer-manager';
import { Box, Column } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { Label } from '../../src/ui/kit/label';
import { Heading } from '../../src/ui/kit/panel';
import { textColor } from '../../src/ui/kit/theme';
import { MsgManager } from '../../src/ui/messages/msg-manager';
import { ColumnsDlg } from '../../src/ui/popups/columns-dlg';
import { PopManager, type PopOptions } from '../../src/ui/popups/pop-manager';
import { OwnDialog } from '../own-dialog';
import type { Page } from '../page';

/** Sample dialog with a table. The eighth row is the player's own. */
class PricesDlg extends ColumnsDlg {
  override refresh(): void {
    // A table that isn't there counts as empty, which leaves the heads without rows. Otherwise at
    // most twelve things are listed.
    const things = (ConfigManager.getAllData(DataFileName.Item) ?? []).slice(0, 12);
    // Row numbers and prices come from the position, not from the data: index 7 gives stall 8 and
    // a price of 8 * 40 = 320 gold. `own` counts from zero, so 7 marks that same row.
    this.columns = {
      title: 'What things cost',
      heads: ['Stall', 'Thing', 'Price'],
      widths: [1, 1, 2],
      rows: things.map(({ tempId }, i) => [`${i + 1}`, [[tempId, 1]], `${(i + 1) * 40} gold`]),
      own: 7,
    };
  }
}
// Registers a function rather than a dialog, so `PricesDlg` isn't built until the function is
// called.
dialogs.add(OwnDialog.prices, () => new PricesDlg());

/**
 * A function, so that the table is read at each tap and not while the module loads. It keeps the
 * ids alone, and a missing table gives an empty list.
 */
const allGear = () => (ConfigManager.getAllData(DataFileName.Equip) ?? []).map(({ tempId }) => ({ tempId }));

/**
 * Twenty copies of one sentence, far more than an ordinary question holds, to show how the popup
 * deals with its length.
 */
const LONG_TEXT = 'The servers rest tonight from two to four, while the smiths rebuild the northern gate. '.repeat(20);

/** All dialogs that ask the player something. */
class Questions extends Column {
  private readonly answer = make(Label, { name: 'answer', text: 'Nothing asked yet', color: textColor.vellum.muted });

  view = () => {
    // Two buttons of 48% share a line of the wrapping box, and the remaining 4% leaves room for
    // the gap.
    const one = (text: string, onTap: () => void) => <Button text={text} style={{ width: '48%' }} onTap={onTap} />;
    // "Only once" and "Long" use this box and pass the same `check` value, so they share one
    // remembered answer. "Next login" resets what `PopManager` remembers.
    const row = { flexWrap: 'wrap', gap: 24 } as const;
    this.gap = 18;
    return [
      <Heading text="Questions">{this.answer}</Heading>,
      <Box style={row}>
        {one('Yes or no', () => this.ask('Kick out <color=#F1FF57>Corin</color>?'))}
        {one('Several at once', () => this.askMany())}
        {one('Think first', () =>
          this.ask('Delete this character? It can’t be brought back.', { delayTime: 3, okStr: 'Delete' }),
        )}
        {one('Only once', () => this.ask('Go to Moonwatch?', { check: POP_CHECK_CONST.CHUANSONG, notSelected: true }))}
        {one('Next login', () => PopManager.resetPopCheck())}
        {one('With your purse', () => this.ask('Open the chest for <img src="pub_jinbi"/> 200?', { currency: 1 }))}
        {one('Journey', () => this.ask('Go to Silverbrook?', { okStr: 'Teleport' }, true))}
        {one('Price', () =>
          this.ask('Reset your talents?', { needConsume: true, cost: { tempId: 'I0020011', count: 1 } }, true),
        )}
        {one('Rare monster', () => this.tellOfMonster())}
        {one('Above all', () => this.askAboveAll())}
        {one('Long', () => this.ask(LONG_TEXT, { currency: 1, check: POP_CHECK_CONST.CHUANSONG, notSelected: true }))}
      </Box>,
      <Heading text="To read and to choose" />,
      <Box style={row}>
        {one('Rules', () => this.showRule('guize_long'))}
        {one('Short rules', () => this.showRule('jicheng'))}
        {one('Choose gear', () => this.choose(DialogName.SelectionDlg, allGear()))}
        {one('Nothing to choose', () => this.choose(DialogName.SelectionDlg, []))}
        {one('A table', () => LayerManager.showDlgById(OwnDialog.prices))}
      </Box>,
    ];
  };

  private showAnswer(text: string): void {
    this.answer.text = text;
  }

  /**
   * `other` is handed on unchanged as the last argument, and the questions about a journey and a
   * price set it.
   */
  private ask(text: string, params: PopOptions = {}, other = false): void {
    // Returns a function instead of showing the text at once, so the answer appears when the
    // player taps and not when the question opens.
    const say = (answer: string) => () => this.showAnswer(answer);
    PopManager.showPop(text, say('Confirmed'), say('Cancelled'), params, other);
  }

  /** Asks several questions. The first one is shown at once, and the same question is queued only once. */
  private askMany(): void {
    for (const text of ['Question A', 'Question A', 'Question B', 'Question A']) this.ask(text);
  }

  private tellOfMonster(): void {
    const go = () => this.showAnswer('On the way');
    const text = '<color=#F1FF57>The Barrow King</color> has come back to the Silent Barrow.';
    // The two flags go by position: the first is the one that `ask` calls `other`, and the second
    // is set by no other question here.
    PopManager.showPop(text, go, () => this.showAnswer('Let him be'), { monsteHead: 'boss_barrow' }, false, true);
  }

  private askAboveAll(): void {
    // The toast is shown first, so that the popup opened next can be seen lying above it.
    MsgManager.showText('A toast below it');
    // There is one button, so `null` stands in the place where the other questions pass their
    // second callback.
    PopManager.showTopPopupView('You have disconnected, please reconnect', () => this.showAnswer('Connected'), null, {
      okStr: 'Retry',
      buttonNum: 1,
    });
  }

  private showRule(key: string): void {
    const rule = ConfigManager.getData(DataFileName.RuleData, key);
    // A key without an entry in the table opens nothing and leaves the last answer standing.
    if (rule) PopManager.showRule(rule.value, rule.name);
  }

  private choose(name: DialogName, list: readonly object[]): void {
    // Reports how many objects were chosen, not which. The list may be empty, as "Nothing to
    // choose" shows.
    const onOk = (chosen: readonly object[]) => this.showAnswer(`${chosen.length} chosen`);
    LayerManager.showDlgById(name, { list, onOk });
  }
}

export const page: Page = { title: 'Questions', place: 21, make: () => <Questions /> };
