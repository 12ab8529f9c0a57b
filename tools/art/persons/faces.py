"""Writes layers/faces.svg: eyes, lids, mouths, noses, blush.

The far eye is the near eye, mirrored and narrower; plain eyes are the lashed ones, smaller.
Change a shape here and run `python3 faces.py`: every face of every person follows.
"""
import os
import re

import ink

def far(path):
    """x 351..407 of the near eye become 316..274."""
    n = iter(re.split(r'([-+]?\d+(?:\.\d+)?)', path))
    out, k = '', 0
    for t in n:
        if re.fullmatch(r'[-+]?\d+(?:\.\d+)?', t):
            v = float(t)
            out += ('%.1f' % (316 - (v - 351) * .75)) if k % 2 == 0 else t
            k += 1
        else:
            out += t
    return out

WHITE = 'M352 268 C355 247 367 236 381 236 C395 236 404 247 406 259 C402 275 391 284 378 284 C366 284 356 277 352 268 Z'
WIDE = 'M352 268 C353 243 366 231 381 231 C397 231 405 244 406 259 C403 277 392 286.5 378 286.5 C365 286.5 355 279 352 268 Z'

# lid edge from the inner to the outer corner
EDGE = {
    'open':   'M351 270 C354 247 367 235.5 381 235.5 C395 235.5 403 245 407 255',
    'wide':   'M351 270 C352 242 366 230.5 381 230.5 C397 230.5 404 242 407 254',
    'half':   'M351 269 C358 256 369 251 381 251 C394 251 402 254 407 259',
    'closed': 'M352 268 C358 279 369 285 380 285 C393 285 402 276 408 264',
    'happy':  'M352 274 C357 256 369 249 381 249 C394 249 403 257 408 270',
    'cross':  'M351 271 C355 261 368 249 383 244 C396 241 403 246 407 255',
    'worry':  'M351 268 C352 247 364 237 379 239 C393 242 402 251 407 260',
}
# the soft patch of skin above the edge
TOP = {'wing': 'L412 250 C404 234 392 226 380 226 C364 226 352 236 348 256 Z'}

def patch(kind):
    return EDGE[kind] + ' ' + TOP['wing']

def crease(kind):
    d = {'open': 'M356 244 C363 231 373 226.500 384 227.500 C394 228.500 402 235 407 243',
         'wide': 'M356 238 C363 225 373 220.500 384 221.500 C394 222.500 402 229 407 238',
         'half': 'M357 252 C363 242 373 238 384 238.500 C394 239 401 243 406 249',
         'cross': 'M362 246 C370 237 380 232 390 232 C398 232 403 237 408 243',
         'worry': 'M355 243 C361 231 371 227.500 382 230 C393 233 401 239 407 248'}
    return d.get(kind)

SMALL = {'far': 'translate(295 262) scale(.86 .8) translate(-294 -261)', 'near': 'translate(377 262) scale(.86 .8) translate(-378 -261)'}

def frame(style, f, n):
    """Plain eyes (men, children, the old) are the same drawing, smaller."""
    if style == 'lash':
        return f + '\n  ' + n
    return '<g transform="%s">%s</g>\n  <g transform="%s">%s</g>' % (SMALL['far'], f, SMALL['near'], n)

def lid(style, kind, f, lower=True, low=''):
    lash = style == 'lash'
    e, out = EDGE[kind], [low]
    if kind in ('half', 'closed', 'happy', 'cross', 'worry'):
        out.append('<path d="%s" fill="url(#faceSkin)"/><path d="%s" fill="url(#lidTone)" opacity="%s"/>' % (f(patch(kind)), f(patch(kind)), '.3' if kind == 'happy' else '.8'))
    if kind == 'happy':      # cheeks come up and close the eye from below
        out.append('<path d="%s" fill="url(#faceSkin)"/>' % f('M352 274 C357 256 369 249 381 249 C394 249 403 257 408 270 C404 286 394 290 380 290 C364 290 354 284 352 274 Z'))
    if kind in ('open', 'wide'):
        out.append('<path d="%s" fill="url(#lidShade)" opacity=".6"/>' % f('M346 236 C350 224 366 220 382 221 C400 221 412 228 414 238 C410 248 396 246 382 246 C366 246 350 248 346 236 Z'))
    c = crease(kind)
    if c:
        out.append('<path data-ink="%s" data-w=".4 2.200 .4" fill="$skinDeep" opacity="%s"/>' % (f(c), '.75' if lash else '.55'))
    ink = lambda d, w, fill='$lash', o='': out.append('<path data-ink="%s" data-w="%s" fill="%s"%s/>' % (f(d), w, fill, o))
    if lash:
        if kind == 'closed':
            ink(e + ' C410 262 413 260 416 258', '1 5 6 6 4.500 0')
            ink('M401 273 C405 275 409 276 414 276', '4 2.400 0'); ink('M392 281 C395 285 399 288 403 289', '4 2.400 0')
        elif kind == 'happy':
            ink(e + ' C410 273 414 272 417 268', '1.500 5.500 6.500 6.500 5 0'); ink('M402 257 C407 257 411 255 415 251', '4.500 2.500 0')
        else:
            oy = float(re.findall(r'[-\d.]+', e)[-1])
            ink(e + ' C409 %.1f 414 %.1f 418 %.1f' % (oy + 3, oy + 2, oy - 4), '.6 4 6.800 7 4.500 0')
            ink('M401 %.1f C407 %.1f 411 %.1f 414 %.1f' % (oy - 8, oy - 8, oy - 11, oy - 16), '4.500 2.500 0')
    else:
        ink(e, {'closed': '1 4 5 4 1', 'happy': '1.500 5 5.500 5 1.500'}.get(kind, '.8 4.500 5.600 5.600 2'))
    if lower and kind not in ('closed', 'happy'):
        ink('M406 261 C402 276 391 284.500 378 284.500 C370 284.500 364 282 360 278', '.6 2 .2', '$skinDeep', ' opacity=".8"')
    return ''.join(out)

def lids(style, kind):
    return '<g id="lids/%s-%s">\n  %s\n</g>' % (style, kind, frame(style, lid(style, kind, far), lid(style, kind, lambda d: d)))

def smile_lids(style):
    """Open eyes with the lower lid a little raised."""
    low = 'M349 271 C357 279.500 368 281 380 280.500 C392 279.500 402 273 409 261 L411 276 C402 290 390 292 378 292 C364 292 352 284 349 271 Z'
    one = lambda f: lid(style, 'open', f, False, '<path d="%s" fill="url(#faceSkin)"/><path data-ink="%s" data-w=".3 2 .3" fill="$skinDeep" opacity=".8"/>' % (
        f(low), f('M355 276 C362 280.500 370 281 380 280.500 C392 279.500 401 273 407 262')))
    return '<g id="lids/%s-smile">\n  %s\n</g>' % (style, frame(style, one(far), one(lambda d: d)))

def eyes(name, white=WHITE, dx=0, dy=0, r=1.0):
    fx, nx, y = 293 + dx * .8, 376 + dx, 260.5 + dy
    one = lambda c, x, rx, ry: (
        '<g clip-path="url(#%s)"><rect x="%g" y="226" width="70" height="64" fill="url(#white)"/>' % (c, x - 35)
        + '<ellipse cx="%g" cy="%g" rx="%g" ry="%g" fill="url(#iris)"/>' % (x, y, rx * r, ry * r)
        + '<ellipse cx="%g" cy="%g" rx="%g" ry="%g" fill="none" stroke="$eyeShade" stroke-width="1.500" opacity=".7"/>' % (x, y, rx * r - .7, ry * r - .7)
        + '<ellipse cx="%g" cy="%g" rx="%g" ry="%g" fill="none" stroke="$eyeLight" stroke-width="%g" stroke-dasharray="1.100 2.300" opacity=".3"/>' % (x, y, rx * .68 * r, ry * .7 * r, rx * .36)
        + '<ellipse cx="%g" cy="%g" rx="%g" ry="%g" fill="#1d0c0c"/>' % (x, y - 1.5, rx * .46 * r, ry * .5 * r)
        + '<path d="M%g %g a%g %g 0 0 0 %g 0 a%g %g 0 0 1 %g 0" fill="#fff" opacity=".16"/>' % (x - rx * .7 * r, y + 3, rx * .7 * r, ry * .75 * r, rx * 1.4 * r, rx * .7 * r, ry * .3 * r, -rx * 1.4 * r)
        + '<ellipse cx="%g" cy="%g" rx="%g" ry="%g" fill="#fff"/>' % (x - rx * .4, y - ry * .48, rx * .33, ry * .33)
        + '<circle cx="%g" cy="%g" r="%g" fill="#fff" opacity=".85"/></g>' % (x + rx * .42, y + ry * .5, rx * .17))
    w = 'Wide' if white == WIDE else ''
    f, n = one('eyeB' + w, fx, 15.5, 19.5), one('eyeF' + w, nx, 17.5, 20)
    return '\n'.join('<g id="eyes/%s-%s">\n  %s\n</g>' % (style, name, frame(style, f, n)) for style in ('lash', 'plain'))

DEFS = '''<defs>
<radialGradient id="iris" cx=".5" cy=".72" r=".75" fx=".5" fy=".88"><stop offset="0" stop-color="$eyeLight"/><stop offset=".5" stop-color="$eyes"/><stop offset="1" stop-color="$eyeShade"/></radialGradient>
<linearGradient id="white" gradientUnits="userSpaceOnUse" x1="0" y1="234" x2="0" y2="262"><stop offset="0" stop-color="#b39cae"/><stop offset=".55" stop-color="#fff8f3"/><stop offset="1" stop-color="#fffaf6"/></linearGradient>
<linearGradient id="lidTone" gradientUnits="userSpaceOnUse" x1="0" y1="228" x2="0" y2="290"><stop offset="0" stop-color="$skinDeep" stop-opacity="0"/><stop offset="1" stop-color="$skinDeep" stop-opacity=".55"/></linearGradient>
<clipPath id="eyeB"><path d="%s"/></clipPath><clipPath id="eyeF"><path d="%s"/></clipPath>
<clipPath id="eyeBWide"><path d="%s"/></clipPath><clipPath id="eyeFWide"><path d="%s"/></clipPath>
<linearGradient id="lipUp" gradientUnits="userSpaceOnUse" x1="0" y1="309" x2="0" y2="324"><stop offset="0" stop-color="$lip"/><stop offset="1" stop-color="$lipShade"/></linearGradient>
<radialGradient id="gloss"><stop offset="0" stop-color="$lipLight" stop-opacity=".95"/><stop offset="1" stop-color="$lipLight" stop-opacity="0"/></radialGradient>
<linearGradient id="cave" gradientUnits="userSpaceOnUse" x1="0" y1="310" x2="0" y2="342"><stop offset="0" stop-color="#4a121d"/><stop offset="1" stop-color="#8a2b38"/></linearGradient>
<linearGradient id="teeth" gradientUnits="userSpaceOnUse" x1="296" y1="0" x2="360" y2="0"><stop offset="0" stop-color="#d9c3c0"/><stop offset=".25" stop-color="#fffdf9"/><stop offset=".75" stop-color="#fffdf9"/><stop offset="1" stop-color="#d3bab8"/></linearGradient>
<radialGradient id="blushB"><stop offset="0" stop-color="$blush" stop-opacity=".7"/><stop offset="1" stop-color="$blush" stop-opacity="0"/></radialGradient>
<radialGradient id="noseTip"><stop offset="0" stop-color="$skinLight"/><stop offset="1" stop-color="$skinLight" stop-opacity="0"/></radialGradient>
<radialGradient id="noseSide"><stop offset="0" stop-color="$skinShade" stop-opacity=".75"/><stop offset="1" stop-color="$skinShade" stop-opacity="0"/></radialGradient>
<radialGradient id="lidShade"><stop offset="0" stop-color="$skinDeep" stop-opacity=".5"/><stop offset="1" stop-color="$skinDeep" stop-opacity="0"/></radialGradient>
</defs>''' % (far(WHITE), WHITE, far(WIDE), WIDE)

def lips(upper, lower, line, gloss, between=''):
    """Lower lip, what shows between, upper lip, the line where they meet."""
    return ('<path d="%s" fill="$lip"/>%s%s<path d="%s" fill="url(#lipUp)"/>%s' % (
        lower, '<ellipse cx="%g" cy="%g" rx="%g" ry="%g" fill="url(#gloss)"/>' % gloss if gloss else '', between, upper,
        '<path data-ink="%s" data-w=".4 1.700 1.900 1.700 .4" fill="$mouthLine"/>' % line if line else ''))

MOUTHS = {
 'calm': lips('M303 318 C309 316 316 311.500 321 311.500 C323 311.500 325 313.200 327 313.200 C330 311.500 334 311 338 312 C343 313.500 347 314.500 352 314.500 C345 321 335 323 326.500 323 C317 323 309 321.500 303 318 Z',
              'M303 318 C311 321 345 320 352 314.500 C346 327 337 333.500 326.500 333.500 C315 333.500 308 327 303 318 Z',
              'M298.500 314.500 C307 321.500 317 323 326.500 323 C337 323 347 320 355.500 311', (324, 327.5, 12, 3.6)),
 'smile': lips('M295 312 C305 311.500 314 309 320 310.500 C323 311.200 325 312.400 328 312 C331 310.200 336 308.800 341 309.400 C348 310 353 309.500 360 308 C351 316 340 319 328 319 C316 319 303 317.500 295 312 Z',
               'M298 313.500 C303 328 314 337.500 328 337.500 C344 337.500 355 328 358 310.500 C350 322 340 327 328 327 C314 327 304 322 298 313.500 Z',
               None, (327, 333, 11, 2.8),
               '<path d="M298 313.500 C310 318 318 319 328 319 C340 319 350 316.500 358 310.500 C352 324 342 330.500 328 330.500 C314 330.500 304 325 298 313.500 Z" fill="url(#teeth)"/><path data-ink="M294 309.500 C294.500 312 296 314 299 315.500 M0 0" data-w=".3 1.600 .3" fill="$skinDeep" opacity=".6"/>'),
 'laugh': lips('M294 309 C305 310 314 306.500 320 308 C323 308.700 325 309.700 328 309.300 C331 307.700 336 306.200 341 306.800 C348 307.500 354 306.500 361 304.500 C352 313 340 315.500 328 315.500 C316 315.500 302 315 294 309 Z',
               'M297 311 C299 333 312 346 328 346 C345 346 358 332 359 307.500 C355 328 344 339 328 339 C312 339 301 330 297 311 Z',
               None, (327, 342.5, 10, 2.4),
               '<path d="M297 311 C308 315 318 315.500 328 315.500 C340 315.500 350 313.500 359 307.500 C356 330 345 341 328 341 C312 341 300 332 297 311 Z" fill="url(#cave)"/><path d="M308 332 C314 325 322 326 328 328 C335 325 343 325 349 330 C344 338 337 341 328 341 C319 341 312 338 308 332 Z" fill="#e77a80"/><path d="M298 312 C308 315 318 315.500 328 315.500 C340 315.500 350 313.500 358.500 308.500 C357 316 354 320 350 322 C342 324 315 324 305 322 C301 320 299 317 298 312 Z" fill="url(#teeth)"/>'),
 'worry': lips('M309 323 C313 318.500 317 315.500 321 315.500 C323 315.500 325 317 327 317 C330 315.500 333 315 337 316.200 C341 318 345 321.500 348 324.500 C340 321.800 332 321.500 326 321.500 C320 321.500 314 321.500 309 323 Z',
               'M309 323 C314 320.500 340 320.500 348 324.500 C344 329.500 337 332 327 332 C318 332 312 329 309 323 Z',
               'M306 326 C312 321.500 320 321 326 321.200 C334 321.200 343 322 351 327.500', (325, 327.5, 9, 2.8)),
 'surprise': '<path d="M313 324 C312.5 314.5 318 310.300 323 310.700 C325 310.900 326 311.700 327.500 311.600 C329.500 310.300 333 310 336 311.200 C341 313.700 342.500 318.500 342 324 C341.500 335 336 340.500 327.500 340.500 C319 340.500 313.500 335 313 324 Z" fill="$lip"/><path d="M313 323 C312.5 314.5 318 310.300 323 310.700 C325 310.900 326 311.700 327.500 311.600 C329.500 310.300 333 310 336 311.200 C341 313.700 342.500 318.500 342 323 C339 317 334 315.500 327.500 315.500 C321 315.500 316 317 313 323 Z" fill="url(#lipUp)"/><path d="M317.500 325 C317.500 318 321 315.500 327.500 315.500 C334 315.500 337.500 318 337.500 325 C337.500 332 334 335.500 327.500 335.500 C321 335.500 317.500 332 317.500 325 Z" fill="url(#cave)"/><path d="M319.500 331 C323 327.500 332 327.500 335.500 331 C333.500 334.500 331 335.500 327.500 335.500 C324 335.500 321.500 334.500 319.500 331 Z" fill="#dd6f77"/><ellipse cx="326" cy="338" rx="6" ry="1.700" fill="url(#gloss)"/>',
 'doubt': lips('M307 322.500 C312 319 317 315 321 315 C323 315 325 316.400 327 316.300 C330 314.500 334 313.500 338 314 C343 314.800 348 315 353 313.500 C345 320 335 321.500 326 321.800 C318 322.200 312 322.800 307 322.500 Z',
               'M307 322.500 C314 323.500 345 320 353 313.500 C348 325 338 331 327 331.500 C317 331.800 311 328.500 307 322.500 Z',
               'M303 324 C310 322.800 318 322.200 326 321.800 C336 321.400 347 318.500 356 309.500', (325, 326.5, 11, 3)),
 'shy': lips('M310 320 C314 317.500 318 314.500 322 314.500 C324 314.500 325 315.600 327 315.600 C329 314.500 332 314 335 314.800 C339 316 342 317.500 345 318.500 C340 322 333 322.800 327 322.400 C320 322.800 315 322 310 320 Z',
             'M310 320 C316 322 340 322 345 318.500 C341 327 335 331.500 327 331.500 C319 331.500 313 327 310 320 Z',
             'M304 316.500 C311 322 320 322.200 327 322.400 C335 322.400 343 321 349 314.500', (325, 326.5, 9, 3)),
 'cross': lips('M308 324.500 C313 319.500 317 316.500 321 316.500 C323 316.500 325 317.800 327 317.800 C330 316.500 333 316 337 317 C341 318.600 345 321.500 349 325 C341 322.200 333 322 327 322 C320 322 313 322.500 308 324.500 Z',
               'M308 324.500 C314 321.500 341 321.500 349 325 C344 330 337 332 327 332 C318 332 312 329.800 308 324.500 Z',
               'M305 328.500 C311 323 320 321.800 327 321.800 C335 321.800 344 323 352 328.500', (325, 327.6, 9, 2.4)),
 'talk-1': lips('M305 318.500 C310 316.500 316 312 321 312 C323 312 325 313.600 327 313.500 C330 312 334 311.500 338 312.500 C343 314 347 316 351 317 C344 320.500 334 320.800 327 320.600 C319 320.800 311 320.800 305 318.500 Z',
                'M305 318.500 C309 329.500 316 335.500 327 335.500 C338 335.500 346 329 351 317 C346 325 337 327.500 327 327.500 C317 327.500 310 325.500 305 318.500 Z',
                None, (325, 331, 10, 3),
                '<path d="M305 318.500 C312 320.500 344 320.500 351 317 C346 326 337 329 327 329 C317 329 310 326.500 305 318.500 Z" fill="url(#cave)"/><path d="M309 319.800 C316 321 340 321 347 318.900 C345 323 341 324 327 324 C315 324 311 323 309 319.800 Z" fill="url(#teeth)"/>'),
 'talk-2': lips('M303 315.500 C309 314 315 310 321 310.300 C323 310.500 325 311.800 327 311.600 C330 310.200 334 309.800 338 310.600 C344 312 349 313.500 354 313.500 C346 317.500 336 318 328 317.800 C318 318 309 318 303 315.500 Z',
                'M303 315.500 C305 331 314 340.500 328 340.500 C342 340.500 352 331 354 313.500 C350 327 340 333.500 328 333.500 C315 333.500 307 327.500 303 315.500 Z',
                None, (326, 337, 10, 2.800),
                '<path d="M303 315.500 C311 318 346 318 354 313.500 C351 328 341 335 328 335 C315 335 306 328 303 315.500 Z" fill="url(#cave)"/><path d="M313 329 C319 324.500 337 324.500 343 328.500 C339 333.500 334 335 328 335 C321 335 316 333 313 329 Z" fill="#e0747b"/><path d="M306 317 C314 318.300 342 318.300 351 315.500 C348 321 342 322.500 328 322.500 C315 322.500 309 321.500 306 317 Z" fill="url(#teeth)"/>'),
 'talk-3': lips('M310 319.500 C313 315 317 311.500 321.500 311.700 C323.500 311.800 325 313 327 312.900 C329.500 311.600 333 311 336 312 C341 314 344 317 345.500 319.500 C340 316.500 334 316.500 327 316.500 C320 316.500 315 317 310 319.500 Z',
                'M310 319.500 C311 331 317 337.500 327.500 337.500 C338 337.500 344.500 331 345.500 319.500 C342 328.500 336 331.500 327.500 331.500 C319 331.500 313 328.500 310 319.500 Z',
                None, (326, 334.300, 7, 2.400),
                '<path d="M310.500 319.500 C315 316.500 320 316 327 316 C335 316 341 316.500 345 319.500 C343 329 336 333 327.500 333 C319 333 312 329 310.500 319.500 Z" fill="url(#cave)"/><path d="M317 329.500 C322 326.500 333 326.500 338 329.500 C335 332 331 333 327.500 333 C323 333 320 332 317 329.500 Z" fill="#d96c74"/>'),
}

def main():
    out = ['<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 700 1240">', '<!-- written by faces.py: change it there -->', DEFS]
    out.append('''<g id="blush/soft">
  <g clip-path="url(#headClip)"><ellipse cx="282" cy="296" rx="21" ry="13" fill="url(#blushB)"/><ellipse cx="389" cy="298" rx="30" ry="16" fill="url(#blushB)"/></g>
</g>
<g id="face-mark/freckles" data-name="Freckles"><g clip-path="url(#headClip)"><g fill="$freckle" opacity=".6"><circle cx="284" cy="290" r="2"/><circle cx="293" cy="296" r="1.700"/><circle cx="300" cy="288" r="1.900"/><circle cx="278" cy="299" r="1.600"/><circle cx="288" cy="303" r="1.600"/><circle cx="350" cy="292" r="2"/><circle cx="360" cy="299" r="1.800"/><circle cx="370" cy="291" r="2.100"/><circle cx="380" cy="300" r="1.800"/><circle cx="390" cy="292" r="2"/><circle cx="366" cy="307" r="1.600"/><circle cx="400" cy="298" r="1.600"/></g></g></g>
<g id="blush/strong">
  <g clip-path="url(#headClip)"><ellipse cx="282" cy="296" rx="23" ry="15" fill="url(#blushB)"/><ellipse cx="389" cy="298" rx="33" ry="18" fill="url(#blushB)"/><ellipse cx="282" cy="296" rx="18" ry="11" fill="url(#blushB)"/><ellipse cx="389" cy="298" rx="26" ry="13" fill="url(#blushB)"/><ellipse cx="322" cy="296" rx="16" ry="9" fill="url(#blushB)" opacity=".7"/></g>
</g>''')
    out.append(eyes('open'))
    out.append(eyes('wide', WIDE, r=.86, dy=-1))
    out.append(eyes('aside', dx=-6, dy=1))
    out.append(eyes('away', dx=8, dy=1))
    out.append(eyes('down', dx=-3, dy=6))
    out.append(eyes('up', dx=-2, dy=-4))
    for style in ('lash', 'plain'):
        for kind in EDGE:
            out.append(lids(style, kind))
        out.append(smile_lids(style))
    out.append('''<g id="nose/small">
  <ellipse cx="334" cy="276" rx="9" ry="30" fill="url(#noseSide)" opacity=".5" transform="rotate(-6 334 276)"/>
  <ellipse cx="325" cy="301" rx="14" ry="8" fill="url(#noseSide)" opacity=".7"/>
  <ellipse cx="320" cy="294" rx="8" ry="7" fill="url(#noseTip)"/>
  <path data-ink="M315 303 C319 308 325 306 327 305 C330 307 334 306 336 301" data-w=".6 2.600 .6" fill="$skinDeep" opacity=".85"/>
</g>''')
    out.append('''<g id="nose/man">
  <ellipse cx="337" cy="274" rx="10" ry="32" fill="url(#noseSide)" opacity=".55" transform="rotate(-8 337 274)"/>
  <path data-ink="M327 244 C324 262 319 276 317 288" data-w="0 5 8 4" fill="$skinLight" opacity=".3"/>
  <ellipse cx="324" cy="304" rx="18" ry="9" fill="url(#noseSide)" opacity=".85"/>
  <ellipse cx="317" cy="294" rx="10" ry="9" fill="url(#noseTip)"/>
  <path data-ink="M308 303 C313 311 322 308 325 307.500 C329 310 337 309 340 301" data-w=".6 3 .6" fill="$skinDeep" opacity=".85"/>
</g>''')
    for name, body in MOUTHS.items():
        out.append('<g id="mouth/%s">\n  %s\n</g>' % (name, body))
    out.append('</svg>')
    text = '\n'.join(out).replace(' M0 0"', '"')
    text = re.sub(r'(\.\d*?[1-9])0+(?=[^\d])', r'\1', text)
    with open(os.path.join(os.path.dirname(os.path.abspath(__file__)), '../../../content/art/persons/layers/faces.svg'), 'w', encoding='utf-8') as f:
        f.write(ink.bake(text + '\n'))


if __name__ == '__main__':
    main()
