import type { RequestBody } from '../../net/message-proto';

type SavedForm = RequestBody<302>;
type SavedPartner = RequestBody<328>;

/**
 * Last settings in the forms for new rooms, and the partners who came along when the player last went alone. Cleared
 * when the player changes characters.
 */
export class FuBenSave {
  static readonly FUBENTYPE = { YINXIONG: 1, TUANBEN: 2 } as const;

  private static forms = new Map<number, SavedForm>();
  private static partners: SavedPartner[] = [];

  static getFubenEnterData(type: number): Partial<SavedForm> {
    return FuBenSave.forms.get(type) ?? {};
  }

  static setFubenEnterData(type: number, form: SavedForm): void {
    FuBenSave.forms.set(type, form);
  }

  static getHuobanDuLang(): readonly SavedPartner[] {
    return FuBenSave.partners;
  }

  static setHuobanDuLang(partner: SavedPartner): void {
    if (!FuBenSave.partners.some(({ strValue }) => strValue === partner.strValue)) FuBenSave.partners.push(partner);
  }

  /** Removes a partner from those who come along. Without an id, removes all of them. */
  static dropHuobanDuLang(id?: string): void {
    FuBenSave.partners = id === undefined ? [] : FuBenSave.partners.filter(({ strValue }) => strValue !== id);
  }

  static clearSaveData(): void {
    FuBenSave.forms.clear();
    FuBenSave.partners = [];
  }
}
