import { type Actions, type Pages, refuse } from '../protocol';

const MAX_BYTES = 8 * 1024 * 1024;

const feedback: Actions = {
  async send(c) {
    const form = await c.req.formData();
    const shot = form.get('shot');
    if (shot instanceof File) {
      if (shot.size > MAX_BYTES) refuse("Ekran görüntüsü 8 MB'tan büyük.");
      if (!/^image\/(jpeg|png|webp)$/.test(shot.type)) refuse('Yalnız JPEG, PNG ya da WebP resim eklenir.');
    }
    const text = (field: string) => String(form.get(field) ?? '');
    c.var.state.feedback.push({
      user: c.var.user.username,
      body: text('body'),
      page: text('page'),
      url: text('url'),
      pid: Number(text('pid')),
    });
    return { ok: true };
  },
};

export const pages: Pages = { '/api/feedback.php': feedback };
