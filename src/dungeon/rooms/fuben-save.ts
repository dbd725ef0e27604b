import type { RequestBody } from '../../net/message-proto';

type Form = RequestBody<302>;
type Partner = RequestBody<328>;

/** How the player last opened rooms, and with whom he went alone. It is gone when he plays on as somebody else. */
export class FuBenSave {
  static readonly FUBENTYPE = { YINXIONG: 1, TUANBEN: 2 } as const;

  private static forms = new Map<number, Form>();
  private static partners: Partner[] = [];

  static getFubenEnterData(type: number): Partial<Form> {
    return FuBenSave.forms.get(type) ?? {};
  }

  static setFubenEnterData(type: number, form: Form): void {
    FuBenSave.forms.set(type, form);
  }

  static getHuobanDuLang(): readonly Partner[] {
    return FuBenSave.partners;
  }

  static setHuobanDuLang(partner: Partner): void {
    if (!FuBenSave.partners.some(({ strValue }) => strValue === partner.strValue)) FuBenSave.partners.push(partner);
  }

  /** He goes without that one from now on, or without an id without any. */
  static dropHuobanDuLang(id?: string): void {
    FuBenSave.partners = id === undefined ? [] : FuBenSave.partners.filter(({ strValue }) => strValue !== id);
  }

  static clearSaveData(): void {
    FuBenSave.forms.clear();
    FuBenSave.partners = [];
  }
}
