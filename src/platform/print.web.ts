let frame: HTMLIFrameElement | undefined;

/** Opens the browser's print dialog for an HTML page, from a hidden frame that stays until the next one. */
export async function print(html: string, isLandscape: boolean) {
  frame?.remove();
  const next = document.createElement('iframe');
  frame = next;
  // Without "allow-scripts": the page is a document, not a program.
  next.sandbox.add('allow-same-origin', 'allow-modals');
  next.style.cssText = 'position:fixed;width:0;height:0;border:0';
  next.srcdoc = html;
  await new Promise(resolve => {
    next.onload = resolve;
    document.body.append(next);
  });
  const page = next.contentDocument;
  const paper = document.createElement('style');
  paper.textContent = `@page { size: A4 ${isLandscape ? 'landscape' : 'portrait'} }`;
  page?.head.prepend(paper);
  await page?.fonts.ready;
  next.contentWindow?.print();
}

/** Only the print dialog can save a page as a PDF. */
export async function toPdf(html: string, isLandscape: boolean): Promise<string | null> {
  await print(html, isLandscape);
  return null;
}
