import { wt } from '@/core/server/webDict';
import { Field } from '@/kit/TextField';
import { StoredPhotos } from '@/shared/forms/StoredPhotos';
import { Thumbs } from '@/ui/Thumbs';
import { claimPhotoUrl, claimsPath } from './request';

type Change = { photos?: string[]; captions?: Record<string, string> };

type Props = {
  pid: number;
  /** Names the record, as its draft does. */
  of: string;
  photos: string[];
  /** By photo, where they have any. */
  captions?: Record<string, string>;
  canWrite: boolean;
  onChange: (change: Change) => void;
  /** Whoever saves meanwhile would leave them out. */
  onUploading: (isUploading: boolean) => void;
};

export function ClaimPhotos({ pid, of, photos, captions, canWrite, onChange, onUploading }: Props) {
  const urlOf = (file: string) => claimPhotoUrl(pid, file);
  const captionOf = (file: string) => captions?.[file] ?? '';
  if (canWrite) {
    return (
      <StoredPhotos
        label={wt('rk.photos')}
        path={claimsPath(pid, 'upload')}
        {...{ of, photos, urlOf, captionOf, onUploading }}
        onChange={next => onChange({ photos: next })}
        onCaption={captions && ((file, text) => onChange({ captions: { ...captions, [file]: text } }))}
      />
    );
  }
  if (!photos.length) return null;
  return (
    <Field label={wt('rk.photos')}>
      <Thumbs photos={photos.map(file => ({ uri: urlOf(file), caption: captionOf(file) }))} />
    </Field>
  );
}
