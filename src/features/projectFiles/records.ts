import { orBlank, reader } from '@/core/data/reader';

/** A file of a project, as the list shows it. */
export type ProjectFile = {
  id: number;
  name: string;
  /** One of `KINDS`, or a word of its own. */
  kind: string;
  size_bytes: number | string | null;
  note?: string | null;
  uploaded_by?: string | null;
  created_at: string;
};

export type FileList = { items: ProjectFile[] };

export const readFileList = reader<FileList>({ items: [reader<ProjectFile>({ name: orBlank })] });

/** A file on its way to the server, whole. */
export type FileUpload = {
  name: string;
  kind: string;
  mime: string;
  size_bytes: number;
  content_b64: string;
  note: string;
};

export type FileContent = { file: { name?: string; mime?: string; content_b64: string } };
