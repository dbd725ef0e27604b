/*
 * Shows what rich text, plain labels, a text input and a slider do with their texts. Tapping the
 * link in the quest text writes its handler and parameter into the label beside the heading. A
 * submitted input is escaped and shown below, and the slider keeps the number next to it up to
 * date. No state is kept apart from the three labels these callbacks write to.
 */
import { make } from '../../src/engine/make';
import { escapeRich } from '../../src/engine/rich-text/parse';
import { Column, Row } from '../../src/ui/kit/box';
import { Input, ValueSlider } from '../../src/ui/kit/form';
import { Label } from '../../src/ui/kit/label';
import { Heading, Panel } from '../../src/ui/kit/panel';
import { RichText } from '../../src/ui/kit/rich-text';
import { qualities, textColor } from '../../src/ui/kit/theme';
import type { Page } from '../page';

const { link, good, bad } = textColor.vellum;

/**
 * Mixes colours, pictures and a link in one text. The link carries the handler 'goto' and the
 * parameter 'm1004', so a tap on it should read 'goto: m1004' in the label.
 */
const quest =
  `Bring <color=${qualities[4].onVellum}>Tamsin</color> three <img src='horn' height=30/> hunting horns from ` +
  `<on click="goto" param='m1004'><color=${link}><u>Fernhollow</u></color></on>. Reward: ` +
  `<img src='pub_jinbi' height=30/> <color=${good}>1,200</color> and a <color=${qualities[5].onVellum}>Moonwatch Helm</color>.`;

/**
 * Malformed on purpose, to show how the parser copes: a bare < and &, a colour that is no colour,
 * one closing tag too many and a tag that is never closed.
 */
const broken = `Level < 5 & <color=#nothing>a wrong colour</color>, a <u>doubled</u></u> end and <color=${bad}>a missing one`;

class Texts extends Column {
  private readonly said = make(RichText, { name: 'said', text: 'What you write appears here as you wrote it.' });
  private readonly followed = make(Label, { text: 'No link tapped', color: textColor.vellum.muted });
  /**
   * Has to match the slider's starting value of 50, because onChange writes here only once the
   * slider moves.
   */
  private readonly amount = make(Label, { look: 'heavy', text: '50' });

  view = () => {
    this.gap = 16;
    return [
      <Heading text="Words with looks">{this.followed}</Heading>,
      <Panel style={{ gap: 14 }}>
        <RichText
          text={quest}
          onLink={(handler, param) => {
            this.followed.text = `${handler}: ${param}`;
          }}
        />
        <RichText text={broken} />
        <Label
          wrap
          text="Plain text that is longer than its box goes on in the next line, and the box grows with it."
        />
        <Label fit text="A title that must stay in one line shrinks, and ends in dots when that is not enough for it" />
      </Panel>,
      <Heading text="Writing" />,
      <Input
        name="edit"
        placeholder="Say something, or <b>try</b> some markup"
        maxLength={60}
        onSubmit={(text) => {
          // Without escaping, typed markup would be read as tags. This way '<b>try</b>' appears
          // letter for letter.
          this.said.text = escapeRich(text);
        }}
      />,
      this.said,
      <Row gap={20}>
        <ValueSlider
          max={100}
          step={1}
          value={50}
          style={{ flexGrow: 1 }}
          onChange={(value) => {
            this.amount.text = `${value}`;
          }}
        />
        {this.amount}
      </Row>,
    ];
  };
}

export const page: Page = { title: 'Texts', place: 3, make: () => <Texts /> };
