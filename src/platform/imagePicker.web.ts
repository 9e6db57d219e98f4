/**
 * Opens the browser's file dialog through a hidden input, and resolves with the chosen photo under
 * an object URL, or with undefined when there is none.
 */
export const pickPhoto: typeof import('./imagePicker').pickPhoto = ({ title }) =>
  new Promise(resolve => {
    const input = document.createElement('input')
    input.type = 'file'
    input.accept = 'image/*'
    input.title = title
    input.style.display = 'none'
    const finish = () => {
      const file = input.files?.[0]
      input.remove()
      if (!file) return resolve(undefined)
      const uri = URL.createObjectURL(file)
      // A browser gives an empty text for a type it doesn't know.
      resolve({ uri, path: uri, name: file.name, type: file.type || undefined, size: file.size })
    }
    input.onchange = finish
    input.oncancel = finish
    // Some browsers open the dialog only for an input of the page.
    document.body.append(input)
    input.click()
  })
