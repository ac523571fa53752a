/** Who runs the app of this name: the name of the company, and how a text goes on to call it. */
export function companyOf(app: string, companies: Record<string, string>): { name: string; short: string } {
  const own = companies[app];
  if (own) return { name: own, short: own };
  const name = companies['default'] ?? '';
  return { name, short: name.replace(/(股份)?有限(责任)?公司$/, '') };
}
