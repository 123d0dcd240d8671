/** What the builders of all features hand to `openReport`; the server delivers some of them whole. */
export type ReportModel = {
  title: string;
  sub?: string | null;
  /** A short state at the right of the title. */
  badge?: string | null;
  meta?: [label: string, value: unknown][] | null;
  /** The body as markup in the classes of the print stylesheet; its texts are escaped already. */
  html: string;
  /** Captions of the signature boxes. */
  sign?: string[] | null;
  /** A4 landscape. */
  land?: boolean;
  lang?: string;
  /** Project number or document code in the footer. */
  foot?: string | null;
  /** The time of printing, when it isn't now. */
  now?: Date;
};

/** A document that is laid out and ready to show, print or share. */
export type HtmlDoc = {
  html: string;
  title: string;
  land: boolean;
  edit?: { label?: string; onPress: () => unknown };
};
