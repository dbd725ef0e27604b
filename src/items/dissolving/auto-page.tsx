/*
 * Lets the player edit the settings for automatic dissolving and exchanges them with the server.
 * `loadSettings` copies the stored record into `switches` and `qualityGrades` and draws the
 * controls, whose handlers change these two arrays and rewrite the summary. `saveSettings` builds
 * a record from the arrays again and sends it. `savedSettings` is the baseline that shows whether
 * anything changed, so `loadSettings` has to run before a save without a button.
 */
import { HtmlUtils } from '../../core/html-utils';
import { GlobalData } from '../../core/record/global-data';
import type { DecomposeSettings } from '../../core/record/login-records';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { MsgId } from '../../net/message-proto';
import { sendRequest, unboundSender } from '../../net/send-request';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { qualities, textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { type GradePicker, gradeText } from '../widgets/grade-picker';
import { qualityOf } from '../widgets/item-cell';
import { ANY_LEVEL, QUALITIES } from './filter';
import { KEEP_SWITCHES_MARGIN, keepSwitchLines, qualityToggles } from './switches';

/**
 * Limit of a quality until a switched-on entry for it is read or the player picks another.
 */
const LOWEST_LEVEL_LIMIT = 10;

const qualityNameOf = (quality: number): string =>
  HtmlUtils.addColor(LanguageConst.qualityName[quality] ?? '', qualities[qualityOf(quality)].onVellum);

/**
 * Page of the dissolve dialog that sets which newly found gear is dissolved at once. The server dissolves it, and
 * stores the settings.
 */
export class AutoPage extends Column {
  /**
   * Handed in by the dialog and shared by the level buttons. Without it a tap on them does
   * nothing.
   */
  picker?: GradePicker;
  /**
   * Indexes 0 to 3 are the qualities in the order of `QUALITIES`; 4 to 6 keep better, unbound and
   * new-look gear.
   */
  private switches: boolean[] = Array(7).fill(false);
  private readonly qualityGrades: number[] = QUALITIES.map(() => LOWEST_LEVEL_LIMIT);
  /** Settings that the server has, as JSON. */
  private savedSettings = '';
  private readonly top = make(Column, { gap: 14 });
  private readonly txtGoes = make(RichText, { look: 'heavy', align: 'center', maxWidth: 600 });
  private readonly btnOk = make(Button, {
    name: 'btnOk',
    text: 'Confirm',
    look: 'primary',
    grow: 1,
    onTap: (button) => this.saveSettings(button, () => MsgManager.showText('Saved. It applies to new gear only.')),
  });

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    this.gap = 14;
    this.append([
      this.top,
      <Column skin="sunk" grow={1} gap={16} align="center" justify="center" style={{ marginTop: 6, padding: 16 }}>
        <Icon icon="chestOpen" size={96} />
        {this.txtGoes}
        <Label look="caption" color={textColor.vellum.muted} text="Gear you already have stays in your bag" />
      </Column>,
      <Foot>{this.btnOk}</Foot>,
    ]);
  }

  /** Shows the stored settings. A quality that is switched off keeps its level limit. */
  loadSettings(): void {
    // An open list still holds the callback of a button that `draw` is about to replace.
    this.picker?.hideList();
    const { decomposeSetData: known } = GlobalData.playerData;
    if (known) this.readSettings(known);
    // Taken from the getter rather than from `known`, because the texts are compared as they are:
    // the getter fixes the order of the keys and lists four qualities even if the server's record
    // has fewer.
    this.savedSettings = JSON.stringify(this.settings);
    this.draw();
  }

  /** Sends the settings. `by` is the button that was tapped; without it only changed settings are sent. */
  saveSettings(by: Button | typeof unboundSender = unboundSender, done?: () => void): void {
    const { settings } = this;
    const text = JSON.stringify(settings);
    // A tap on the button sends unchanged settings too, so the player still gets the message.
    if (by === unboundSender && text === this.savedSettings) return;
    sendRequest(by, MsgId.C2S_60, settings, () => {
      // Runs on success only, so after a refusal the settings still count as unsaved. `text` dates
      // from the moment of sending; edits made while the request was under way therefore still
      // differ from the baseline.
      this.savedSettings = text;
      GlobalData.playerData.decomposeSetData = settings;
      done?.();
    });
  }

  private get settings(): DecomposeSettings {
    const [isHigtScore = 0, isBind = 0, isUnlockedHuanhuaEquip = 0] = this.switches.slice(QUALITIES.length).map(Number);
    const qualityInfo = QUALITIES.map((it2, i) => ({
      it1: Number(this.switches[i]),
      it2,
      it3: this.qualityGrades[i]!,
    }));
    return { qualityInfo, isHigtScore, isBind, isUnlockedHuanhuaEquip };
  }

  private readSettings({ qualityInfo, isHigtScore, isBind, isUnlockedHuanhuaEquip }: DecomposeSettings): void {
    // Matches entries by quality, not by position, and treats absent ones as off. A single entry {
    // it1: 1, it2: 3, it3: 40 } switches on index 2 with limit 40 and leaves the other limits as
    // they were.
    const infos = QUALITIES.map((quality) => qualityInfo.find(({ it1, it2 }) => it1 === 1 && it2 === quality));
    for (const [i, info] of infos.entries()) if (info) this.qualityGrades[i] = info.it3;
    this.switches = [...infos.map(Boolean), ...[isHigtScore, isBind, isUnlockedHuanhuaEquip].map((one) => one === 1)];
  }

  private draw(): void {
    // The handlers hold on to this very array. `readSettings` assigns a new one, so `draw` has to
    // follow it, or taps would change an array that `settings` no longer reads.
    const { switches } = this;
    const onSwitch = (index: number, isOn: boolean) => {
      switches[index] = isOn;
      this.describeSettings();
    };
    this.top.replaceChildren([
      <Column gap={12}>
        {qualityToggles({ switches, onSwitch }).map((toggle, i) => (
          <Row gap={12}>{[toggle, this.makeLevelButton(i)]}</Row>
        ))}
      </Column>,
      <Column style={KEEP_SWITCHES_MARGIN}>{keepSwitchLines({ switches, onSwitch })}</Column>,
    ]);
    this.describeSettings();
  }

  private makeLevelButton(index: number) {
    const { qualityGrades } = this;
    const choose = (button: Button) =>
      this.picker?.openBeside(button.node, qualityGrades[index]!, (grade) => {
        // Choosing a limit doesn't switch the quality on; the limit is stored and sent either way.
        qualityGrades[index] = grade;
        button.text = gradeText(grade);
        this.describeSettings();
      });
    return make(Button, {
      name: `grade${index + 1}`,
      size: 'small',
      text: gradeText(qualityGrades[index]!),
      style: { width: 200 },
      onTap: choose,
    });
  }

  /** Describes in words which gear will be dissolved. */
  private describeSettings(): void {
    const kinds = QUALITIES.filter((_, i) => this.switches[i]).map((quality) => {
      // The qualities start at 1 and the limits at index 0.
      const grade = this.qualityGrades[quality - 1]!;
      // Normal gear is dissolved together with Uncommon gear.
      const name = (quality === 1 ? [0, 1] : [quality]).map(qualityNameOf).join(' and ');
      // Quality 3 with limit 40 reads "Epic gear below Lv 40"; with `ANY_LEVEL` it reads "all Epic
      // gear".
      return grade === ANY_LEVEL ? `all ${name} gear` : `${name} gear below Lv ${grade}`;
    });
    this.txtGoes.text = kinds.length
      ? `Dissolved as soon as you find it:<br/>${kinds.join(',<br/>')}`
      : 'No gear is dissolved automatically';
  }
}
