import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../kit/box';
import { Button } from '../kit/button';
import { Input } from '../kit/form';
import { StepButton } from '../kit/step-button';
import { type } from '../kit/theme';

/** Number of digits that the player can always write. */
const MIN_DIGITS = 7;
const INPUT_WIDTH = 120;
const INPUT_PADDING = 8;
/** Width of a digit as a share of the font size. */
const DIGIT_WIDTH = 0.58;

/** Number that the player changes in steps, or writes. */
export class NumberStepper extends Row {
  private readonly btnReduce = make(StepButton, {
    name: 'btnReduce',
    sign: 'minus',
    onStep: () => this.changeBySteps(-1),
  });
  private readonly btnAdd = make(StepButton, { name: 'btnAdd', sign: 'plus', onStep: () => this.changeBySteps(1) });
  private readonly btnMin = make(Button, {
    name: 'btnMin',
    text: 'Min',
    size: 'small',
    onTap: () => this.setLimited(this.min),
  });
  private readonly btnMax = make(Button, {
    name: 'btnMax',
    text: 'Max',
    size: 'small',
    onTap: () => this.setLimited(this.max),
  });
  private readonly edit = make(Input, {
    name: 'edit',
    align: 'center',
    digitsOnly: true,
    style: { width: INPUT_WIDTH, paddingHorizontal: INPUT_PADDING },
    onFocus: () => this.startWriting(),
    onChange: (text) => this.handleInput(text),
    onBlur: () => this.finishWriting(),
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
    this.fitDigits();
    this.append([this.btnMin, this.btnReduce, this.edit, this.btnAdd, this.btnMax]);
    this.setText(this.current);
  }

  /** Shows buttons that jump to the lowest and the highest value. */
  set showMax(isShown: boolean) {
    this.btnMin.visible = this.btnMax.visible = isShown;
  }

  get value(): number {
    return this.current;
  }

  set value(value: number) {
    this.setText(value);
  }

  /** Sets the limits and the size of a step. The current value stays. */
  init(max: number, min: number, step: number): void {
    this.max = max;
    this.min = min;
    this.stride = step;
    this.fitDigits();
    this.setText(this.current);
  }

  /** Makes sure that even the highest value can be written, and read in full. */
  private fitDigits(): void {
    const digits = `${this.max}`.length;
    const fitting = Math.floor((INPUT_WIDTH - 2 * INPUT_PADDING) / digits / DIGIT_WIDTH);
    this.edit.maxLength = Math.max(MIN_DIGITS, digits);
    this.edit.font = { ...type.heading, size: Math.min(type.heading.size, fitting) };
  }

  setText(value: number): void {
    this.current = value;
    this.edit.text = `${value}`;
    this.btnReduce.active = this.btnMin.active = value > this.min;
    this.btnAdd.active = this.btnMax.active = value < this.max;
  }

  /** Sets the callback for changes by the player. A number that is being written isn't limited yet. */
  resgiterCallBack(callback: (value: number) => void, target?: unknown): void {
    this.callback = callback.bind(target);
  }

  private changeBySteps(way: number): void {
    this.setLimited(this.current + way * this.stride);
  }

  private setLimited(value: number): void {
    const allowed = Math.max(Math.min(value, this.max), this.min);
    if (allowed === this.current) return;
    this.setText(allowed);
    this.callback?.(allowed);
  }

  /** Empties the field, as what the player writes replaces the old number. */
  private startWriting(): void {
    this.edit.placeholder = `${this.current}`;
    this.edit.text = '';
  }

  /** Ignores an empty field: the player is about to write a number. */
  private handleInput(text: string): void {
    if (!text) return;
    this.setText(Number(text));
    this.callback?.(this.current);
  }

  private finishWriting(): void {
    this.setText(this.current);
    this.setLimited(this.current);
  }
}
