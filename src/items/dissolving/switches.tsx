import { services } from '../../core/services';
import { SwitchLine } from '../../ui/kit/form';
import type { QualityId } from '../../ui/kit/theme';
import { type DissolveFilter, QUALITIES } from './filter';
import { QualityToggle } from './quality-toggle';

/** The seven switches of both dissolve pages: four qualities to dissolve, then three kinds of gear to keep. */
export type DissolveSwitches = readonly boolean[];
export type SwitchCallback = (index: number, isOn: boolean) => void;

const qualityTexts = ['Un\u200B\u200Bcommon\u200B Gear', 'Rare Gear', 'Epic Gear', 'Legendary Gear'];
const keepSwitchTexts = ['Keep High-Score Gear', 'Keep Unbound Gear', 'Keep Locked Transmog Gear'];

/** Whether transmog is unlocked. Until then there is no switch for gear with locked appearances. */
const isTransmogOpen = (): boolean => services.isOpenById('so_huanhua');

/** Reads the switches from a text like "1,0,1". Missing ones are off, except the last one. */
export function readSwitches(text: string): boolean[] {
  const flags = text.split(',');
  return [...qualityTexts, ...keepSwitchTexts].map(
    (_, i, { length }) => (flags[i] ?? (i === length - 1 ? '1' : '0')) === '1',
  );
}

export const writeSwitches = (switches: DissolveSwitches): string => switches.map(Number).join();

/** Converts the switches into a filter. `levels`: the level limit of each quality. */
export const filterOf = (switches: DissolveSwitches, levels: readonly number[]): DissolveFilter => {
  const [keepsBetter = false, keepsUnbound = false, keepsLooks = false] = switches.slice(QUALITIES.length);
  return {
    levels: levels.map((level, i) => (switches[i] ? level : 0)),
    keepsBetter,
    keepsUnbound,
    keepsLooks: keepsLooks && isTransmogOpen(),
  };
};

/** Aligns the texts of the switches with the toggles above. */
export const KEEP_SWITCHES_MARGIN = { marginHorizontal: -8 } as const;

interface SwitchesProps {
  switches: DissolveSwitches;
  onSwitch: SwitchCallback;
}

/** Toggles for the qualities that can be dissolved. */
export const qualityToggles = ({ switches, onSwitch }: SwitchesProps) =>
  qualityTexts.map((text, i) => (
    <QualityToggle
      name={`Toggle${i + 1}`}
      quality={(i + 2) as QualityId}
      text={text}
      on={switches[i]}
      onChange={(isOn) => onSwitch(i, isOn)}
    />
  ));

export const keepSwitchLines = ({ switches, onSwitch }: SwitchesProps) =>
  keepSwitchTexts.slice(0, isTransmogOpen() ? undefined : -1).map((text, i) => {
    const index = QUALITIES.length + i;
    const onChange = (isOn: boolean) => onSwitch(index, isOn);
    return <SwitchLine name={`Toggle${index + 1}`} text={text} on={switches[index]} onChange={onChange} />;
  });
