import type { Attachment } from '@/shared/forms/attachments';
import type { Desk } from '../desk';
import { poolUpload } from '../requests';

/** Sends the document alone: fields would undo what somebody else has written since. */
export const sendDocument = async (desk: Desk, person: number, code: string, [file]: readonly Attachment[]) =>
  file &&
  desk.change(() => poolUpload(`cert_upload&person_id=${person}&cert_code=${encodeURIComponent(code)}`, {}, file));
