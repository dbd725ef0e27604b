import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../kit/box';
import { Button } from '../kit/button';
import { Input } from '../kit/form';
import { StepButton } from '../kit/step-button';
import { type } from '../kit/theme';

/** So many digits can be written in any case. */
const LEAST = 7;
const WIDTH = 120;
const EDGE = 8;
/** How wide a digit is, by the size of the font. */
const DIGIT = 0.58;

/** A count that the player sets, by steps or by writing it. */
export class NumberStepper extends Row {
  private readonly btnReduce = make(StepButton, { name: 'btnReduce', sign: 'minus', onStep: () => this.step(-1) });
  private readonly btnAdd = make(StepButton, { name: 'btnAdd', sign: 'plus', onStep: () => this.step(1) });
  private readonly btnMin = make(Button, {
    name: 'btnMin',
    text: 'Min',
    size: 'small',
    onTap: () => this.change(this.min),
  });
  private readonly btnMax = make(Button, {
    name: 'btnMax',
    text: 'Max',
    size: 'small',
    onTap: () => this.change(this.max),
  });
  private readonly edit = make(Input, {
    name: 'edit',
    align: 'center',
    digitsOnly: true,
    style: { width: WIDTH, paddingHorizontal: EDGE },
    onFocus: () => this.enter(),
    onChange: (text) => this.write(text),
    onBlur: () => this.leave(),
  });
  private callback?: (value: number) => void;
  private current = 1;
  private max = 1;
  private min = 1;
  private stride = 1;

  constructor(node?: Node) {
    super(node);
    this.gap = 10;
    this.showMax = false;
    this.makeRoom();
    this.append([this.btnMin, this.btnReduce, this.edit, this.btnAdd, this.btnMax]);
    this.setText(this.current);
  }

  /** Buttons that jump to the lowest and the highest value. */
  set showMax(isShown: boolean) {
    this.btnMin.visible = this.btnMax.visible = isShown;
  }

  get value(): number {
    return this.current;
  }

  set value(value: number) {
    this.setText(value);
  }

  /** The number that is shown stays. */
  init(max: number, min: number, step: number): void {
    this.max = max;
    this.min = min;
    this.stride = step;
    this.makeRoom();
    this.setText(this.current);
  }

  /** Even the highest number can be written, and is read in full. */
  private makeRoom(): void {
    const digits = `${this.max}`.length;
    const fitting = Math.floor((WIDTH - 2 * EDGE) / digits / DIGIT);
    this.edit.maxLength = Math.max(LEAST, digits);
    this.edit.font = { ...type.heading, size: Math.min(type.heading.size, fitting) };
  }

  setText(value: number): void {
    this.current = value;
    this.edit.text = `${value}`;
    this.btnReduce.active = this.btnMin.active = value > this.min;
    this.btnAdd.active = this.btnMax.active = value < this.max;
  }

  /** Runs when the player changes the value. A number that was written comes as it is, however high. */
  resgiterCallBack(callback: (value: number) => void, target?: unknown): void {
    this.callback = callback.bind(target);
  }

  private step(way: number): void {
    this.change(this.current + way * this.stride);
  }

  private change(value: number): void {
    const allowed = Math.max(Math.min(value, this.max), this.min);
    if (allowed === this.current) return;
    this.setText(allowed);
    this.callback?.(allowed);
  }

  /** What the player writes takes the place of the old number. */
  private enter(): void {
    this.edit.placeholder = `${this.current}`;
    this.edit.text = '';
  }

  /** An empty field stands for a number that is still to come. */
  private write(text: string): void {
    if (!text) return;
    this.setText(Number(text));
    this.callback?.(this.current);
  }

  private leave(): void {
    this.setText(this.current);
    this.change(this.current);
  }
}
