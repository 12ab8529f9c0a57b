"""Draws all small objects on one sheet, to judge their forms: python3 things_sheet.py | rsvg-convert -z 3 -o
things.png"""
from kit import *
from things import *
fresh('th')
items = [('lantern', lantern(), 46), ('lit', lantern(True), 46), ('teapot', teapot(dots='#FFF1DC'), 30), ('cup', cup(), 20), ('tin', tin(), 24), ('jar', jar(), 24), ('plates', plates(), 24),
         ('kettle', kettle(), 40), ('bolt', bolt(), 52), ('roll', roll(), 20), ('folded', folded(), 24), ('spool', spool(), 14), ('machine', sewing_machine(), 46), ('scissors', scissors(), 24),
         ('pot', pot(), 30), ('leaf', leaf(), 20), ('books', books(), 24), ('basket', basket(), 24), ('cat', cat(), 36), ('tape', G(tape(), t='translate(0 -60)'), 60)]
out, x, y = [], 30, 70
for name, t, h in items:
    out.append(put(x, y, [shadow(0, 0, 18, 3, .3), t], 1))
    x += 62
    if x > 400:
        x, y = 30, y + 72
out += [put(460, 240, dress_form()), put(540, 240, dress_form(dress='#8FB9BE'))]
print(f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 300" width="600" height="300"><defs>{defs_text()}</defs><rect width="600" height="300" fill="#F8DFC0"/>{"".join(flat(out))}</svg>')
