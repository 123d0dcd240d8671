import { say } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { loadPhotos } from './loadPhotos';
import { openReport } from './openReport';
import { fetchPhoto, photoLoader } from './photos';
import type { ReportModel } from './records';

/** Opens the report that the server has written about an inspection. */
export async function openInspectionReport(id: number | string): Promise<void> {
  const { doc } = await api<{ doc: ReportModel }>(`/api/inspection_doc.php?id=${encodeURIComponent(id)}`);
  const missing = new Set<string>();
  const html = await inlineInspectionPhotos(doc.html, id, path =>
    fetchPhoto(path).catch(error => {
      missing.add(path);
      throw error;
    }),
  );
  if (missing.size) await say(t('{n} fotoğraf belgeye eklenemedi.', { n: missing.size }));
  await openReport({ ...doc, html });
}

/** An image, and the notice directly behind it that the server wrote in case the photo can't be had. */
const IMAGE = /<img\b[^>]*>(<div class="ir-bad" style="display:none">[\s\S]*?<\/div>)?/gi;

/**
 * Puts the photos of an inspection into its report. Other images would stay empty on paper: they give way to their
 * notice, or to nothing, and so does a photo that can't be loaded.
 */
export async function inlineInspectionPhotos(body: string, id: number | string, fetcher = fetchPhoto): Promise<string> {
  const images = [...body.matchAll(IMAGE)];
  const load = photoLoader(fetcher);
  const photos = await loadPhotos(images, async ([image]) => {
    const path = photoPath(image, id);
    return path && load(path);
  });
  const parts: string[] = [];
  let end = 0;
  for (const [i, { 0: found, 1: notice = '', index }] of images.entries()) {
    const photo = photos[i] ? `<img src="${photos[i]}" alt="">` : notice.replace(' style="display:none"', '');
    parts.push(body.slice(end, index), photo);
    end = index + found.length;
  }
  return parts.join('') + body.slice(end);
}

/** The address of an image when it is a photo of this inspection. */
function photoPath(image: string, id: number | string): string | null {
  const [, src = ''] = /\ssrc="([^"]*)"/i.exec(image) ?? [];
  const path = src.replaceAll('&amp;', '&');
  const [, owner] = /^\/api\/inspections\.php\?a=photo&id=(\d+)&f=[0-9a-f]+$/.exec(path) ?? [];
  return owner && Number(owner) === Number(id) ? path : null;
}
