import type { ReportModel } from './records';

/** 1 and 0 where a page is written by the server. */
type Flag = unknown;

/** A row without a value isn't shown. With a third element the value is markup. */
export type DocFact = [label: string, value: unknown, isMarkup?: Flag] | null;

/** A document as the platform's pages write it, lay it out and publish it. */
export type DocModel = Omit<Partial<ReportModel>, 'meta' | 'land'> & {
  meta?: DocFact[] | null;
  land?: Flag;
  /** Markup in the place of logo, title, line below it and badge. */
  raw?: string | null;
  /** The time zone of the printing time. */
  tz?: string | null;
  /** Stands before `foot`. */
  brand?: string;
  /** The name of the document's file; before `title`, it names the page too. */
  file?: string;
  /** Its button makes a PDF on a desktop too. */
  pdfFile?: Flag;
  /** The page prints itself as soon as it is complete, unless `noAuto` says no. */
  autoPrint?: Flag;
  noAuto?: Flag;
  /** Of the buttons; the document speaks `lang`. */
  uiLang?: string;
  ui?: Partial<Record<UiText, string>>;
  /** More buttons for the view over the page. */
  actions?: { label: string; onClick: () => void }[];
};

export type UiText = 'pdf_print' | 'close' | 'pdf_file' | 'pdf_making' | 'pdf_ready' | 'pdf_fail';

/** The body of POST `/api/client_docs.php?a=publish`: a document for the customer's portal. */
export type Publication = { kind: string; ref: string; label: string; to: string; doc: DocModel };
