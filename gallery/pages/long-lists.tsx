/*
 * Puts three long lists behind tabs: selectable players, a vault with empty slots, and a log that
 * keeps growing. Each view owns its list and passes it data, and the row classes turn one entry
 * into text and pictures. The views are created once and switching tabs only changes which one is
 * visible, so selection, contents and log lines outlast a switch. The log also adds a line on a
 * timer, through the same method that handles typed text.
 */
import { DownLoadManager } from '../../src/core/content/down-load-manager';
import { Component } from '../../src/engine/component';
import { make } from '../../src/engine/make';
import { Image } from '../../src/engine/pictures/image';
import { Column, Row } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { Input } from '../../src/ui/kit/form';
import { type CellContent, ItemCell } from '../../src/ui/kit/item-cell';
import { Label } from '../../src/ui/kit/label';
import { ListRow } from '../../src/ui/kit/list-row';
import { RichText } from '../../src/ui/kit/rich-text';
import { textColor } from '../../src/ui/kit/theme';
import { DataItemComponent, DataItemLayout } from '../../src/ui/widgets/data-item-layout';
import { List } from '../../src/ui/widgets/list';
import { Tab } from '../../src/ui/widgets/tab';
import { items } from '../items';
import type { Page } from '../page';
import { type Player, players } from '../players';

const SLOTS = 48;
const SECONDS_PER_LINE = 2;
const sayings = [
  'Who joins the boar hunt?',
  'The bridge at Fernhollow is down again. Take the long way round by the mill, or you will swim with your armour on.',
  'Selling 20 rune stones, whisper me.',
  'Thanks for the help in the crypt!',
];

class PlayerRow extends ListRow<Player> {
  private readonly sign = make(Image, { style: { width: 88, height: 88 } });
  private readonly title = make(Label, { look: 'heading' });
  private readonly power = make(Label, { look: 'caption', color: textColor.vellum.muted });

  view = () => [
    this.sign,
    <Column gap={9} grow={1}>
      {this.title}
      {this.power}
    </Column>,
  ];

  protected override updateByDataSource(): void {
    // The row must have its data by the time this runs, as taking the fields from a missing source
    // would throw.
    const { rank, name, guild, power, sign } = this.dataSource!;
    this.name = `player${rank}`;
    this.title.text = `${rank}. ${name}`;
    this.power.text = `Guild ${guild} · ${power.toLocaleString('en')}`;
    this.sign.src = DownLoadManager.getRemoteUrl(sign);
  }
}

class Players extends Column {
  private readonly chosen = make(Label, { color: textColor.vellum.muted, text: 'Nobody selected' });
  private readonly list = new List({
    name: 'players',
    cell: PlayerRow,
    selectedMode: 'one',
    // Without a player the label returns to its first text, so a cleared selection leaves no old
    // name behind.
    selectedCallBack: (_row, _index, _before, player) => {
      this.chosen.text = player ? `${player.name} selected` : 'Nobody selected';
    },
  });

  /**
   * The list gets its data here, before it is returned as a child. Scroll targets count from zero,
   * which is why the button for the 500th player passes 499.
   */
  view = () => {
    this.list.setData(players);
    return [
      this.list,
      <Row gap={12} justify="flex-end">
        <Row grow={1}>{this.chosen}</Row>
        <Button text="Top" size="small" onTap={() => this.list.scrollTo(0, 0.3)} />
        <Button text="500th" size="small" onTap={() => this.list.scrollTo(499, 0.3)} />
        <Button text="End" size="small" onTap={() => this.list.scrollTo(players.length, 0.3)} />
      </Row>,
    ];
  };
}

class Vault extends Column {
  private readonly list = new List<ItemCell, CellContent>({
    name: 'vault',
    columns: 6,
    cell: ItemCell,
    selectedMode: 'one',
    renderCallback: (cell, _index, item) => {
      // A slot beyond the items has nothing to show. Null empties the cell, so an item shown there
      // earlier doesn't stay.
      cell.content = item ?? null;
    },
  });
  private readonly space = make(Label, { color: textColor.vellum.muted });

  view = () => {
    this.fill(5);
    return [
      this.list,
      <Row justify="space-between">
        {this.space}
        <Button text="Sort" size="small" onTap={() => this.fill(this.list.dataList.length === 5 ? 15 : 5)} />
      </Row>,
    ];
  };

  /**
   * Sets the items and the caption from the same count, so that they agree. The button switches
   * between two fillings: a list of 5 grows to 15, and any other length goes back to 5.
   */
  private fill(count: number): void {
    this.list.setData(items.slice(0, count), SLOTS);
    this.space.text = `Space ${count} / ${SLOTS}`;
  }
}

class LogLine extends DataItemComponent<{ who: string; text: string }> {
  private readonly text = new RichText();

  view = () => this.text;

  override setData({ who, text }: { who: string; text: string }): void {
    // The colour tag closes right after the colon, so only the speaker's name is tinted and the
    // message keeps the normal colour.
    this.text.text = `<color=${textColor.vellum.link}>${who}:</color> ${text}`;
  }
}

class Log extends Column {
  private readonly log = new DataItemLayout({ name: 'log', cell: LogLine, stickToEnd: true });
  private readonly input = make(Input, { name: 'say', placeholder: 'Say something', staysOpen: true });
  /**
   * Pairs each saying with the player at the same index, so there must be at least as many players
   * as sayings.
   */
  private lines = sayings.map((text, i) => ({ who: players[i]!.name, text }));

  view = () => [this.log, this.input];

  onLoad(): void {
    // The text arrives as an argument, so the field can be emptied before the line is added.
    this.input.onSubmit = (text) => {
      this.input.text = '';
      this.say('You', text);
    };
    this.log.bindDatas(this.lines);
    this.schedule(() => {
      // The current length picks both speaker and saying. With the four first lines, the next is
      // by players[4] and says sayings[4 % 4], the first one again. Typed lines count too and so
      // move the sequence on.
      const { length } = this.lines;
      this.say(players[length % players.length]!.name, sayings[length % sayings.length]!);
    }, SECONDS_PER_LINE);
  }

  private say(who: string, text: string): void {
    // Builds a new array, so the one bound before isn't changed behind the list's back.
    this.lines = [...this.lines, { who, text }];
    this.log.bindDatas(this.lines);
  }
}

/** Long lists, of which only the visible rows exist. Each tab keeps its state. */
class LongLists extends Component {
  /**
   * The order must match the names of the tabs, because the handler below compares the index of a
   * view with the index of the tab.
   */
  private readonly views = [new Players(), new Vault(), new Log()];
  private readonly tabs = make(Tab, { look: 'inner', tabs: ['Players', 'Vault', 'Log'] });

  view = () => {
    this.style = { flexDirection: 'column', gap: 16, flexGrow: 1 };
    for (const view of this.views) Object.assign(view, { gap: 12, grow: 1 });
    // Bound before the first tab is selected, so that this selection already reaches the handler.
    // For tab 0 it shows the players and hides the vault and the log.
    this.tabs.bindSelectHandler((shown) => {
      for (const [i, view] of this.views.entries()) view.visible = i === shown;
    });
    this.tabs.selectIndex = 0;
    return [this.tabs, ...this.views];
  };
}

export const page: Page = { title: 'Long lists', place: 10, make: () => <LongLists /> };
