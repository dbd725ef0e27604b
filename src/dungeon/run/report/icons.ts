/*
 * Registers the report's death icon and merges its name into the shared icon type.
 */
import { addIcons } from '../../../ui/kit/icon-names';

const floorReportIcons = addIcons({
  deaths: ['death-skull', 'vellum'],
});

type FloorReportIcons = typeof floorReportIcons;
declare module '../../../ui/kit/icon-names' {
  interface Icons extends FloorReportIcons {}
}
